/*
 * Draws one line of values over labels as an SVG chart. The caller hands over a Drawing, which is
 * turned into a full set of ECharts options; the chart itself lives in the closure of `chartIn`
 * until it is ended.
 */
import { LineChart, type LineSeriesOption } from 'echarts/charts'
import {
  GridComponent,
  TooltipComponent,
  type GridComponentOption,
  type TooltipComponentOption,
} from 'echarts/components'
import { init, use, type ComposeOption } from 'echarts/core'
import { SVGRenderer } from 'echarts/renderers'
import { axisLabel } from './measures'

// The core build of ECharts knows only what is registered here, so this has to run before `init`.
use([LineChart, GridComponent, TooltipComponent, SVGRenderer])
type Options = ComposeOption<LineSeriesOption | GridComponentOption | TooltipComponentOption>

export interface Drawing {
  name: string
  /**
   * Labels and values belong together by position.
   */
  labels: string[]
  values: number[]
  tooltip: (label: string, value: unknown) => string
}

/** What the mall sent is shown as text, never read as HTML. */
function textElement(text: string) {
  const element = document.createElement('span')
  // Keeps the line break that a tooltip text may hold.
  element.style.whiteSpace = 'pre-line'
  element.textContent = text
  return element
}

const optionsOf = ({ name, labels, values, tooltip }: Drawing): Options => ({
  grid: { left: '5%', right: '5%', top: 16, bottom: '0%', containLabel: true },
  tooltip: {
    trigger: 'axis',
    formatter: (points) => {
      // With an axis trigger the points come as a list; flattening takes a single one as well.
      const [point] = [points].flat()
      return textElement(tooltip(point!.name, point!.value))
    },
  },
  xAxis: {
    type: 'category',
    boundaryGap: false,
    data: labels,
    axisLabel: { fontSize: 10, color: '#6b6f76', formatter: axisLabel },
    axisLine: { lineStyle: { color: '#ececee' } },
    axisTick: { show: false },
  },
  yAxis: {
    type: 'value',
    axisLine: { show: false },
    axisLabel: { show: false },
    splitLine: { show: true, lineStyle: { color: '#ececee' } },
  },
  series: [
    {
      name,
      type: 'line',
      stack: '总量',
      smooth: true,
      itemStyle: { color: '#446dfd' },
      lineStyle: { color: '#446dfd' },
      areaStyle: { color: 'rgba(68,109,253,0.3)' },
      data: values,
    },
  ],
})

/** A chart in an element. Each drawing takes the place of the one before. */
export function chartIn(area: HTMLElement) {
  const chart = init(area, null, { renderer: 'svg' })
  return {
    // `true` replaces the old options instead of merging them.
    draw: (drawing: Drawing) => chart.setOption(optionsOf(drawing), true),
    fit: () => chart.resize(),
    // After this the chart can't draw again.
    end: () => chart.dispose(),
  }
}
