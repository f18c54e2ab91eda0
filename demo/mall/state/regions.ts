/*
 * Builds a small table of districts with the province and city of each, and turns a map point into
 * an address. Each district's six-digit id yields the ids and names of its city and province, so
 * the rows hold only the district itself. `regionFields` flattens such a choice for an address,
 * and `placeAt` picks the closest district and makes up a street there.
 */
import type { DistrictChoice, GeoPoint } from '../../../src/shell/api/records/common'
import { distance } from './merchants'

interface Region extends DistrictChoice {
  longitude: number
  latitude: number
}

/** By the id of the district, whose first digits are those of its city and its province. */
const names: Record<number, string> = {
  11: '北京市',
  1101: '北京市',
  31: '上海市',
  3101: '上海市',
  33: '浙江省',
  3301: '杭州市',
  41: '河南省',
  4101: '郑州市',
  4103: '洛阳市',
  44: '广东省',
  4401: '广州市',
  4403: '深圳市',
  51: '四川省',
  5101: '成都市',
  61: '陕西省',
  6101: '西安市',
}
const districts: [id: number, name: string, longitude: number, latitude: number][] = [
  [110105, '朝阳区', 116.4434, 39.9219],
  [110108, '海淀区', 116.2981, 39.9593],
  [310101, '黄浦区', 121.4846, 31.2317],
  [310115, '浦东新区', 121.5447, 31.2217],
  [330106, '西湖区', 120.1303, 30.2595],
  [410103, '二七区', 113.6401, 34.724],
  [410105, '金水区', 113.6606, 34.8002],
  [410302, '老城区', 112.469, 34.6836],
  [410303, '西工区', 112.4278, 34.6604],
  [410304, '瀍河回族区', 112.5001, 34.6798],
  [410305, '涧西区', 112.3957, 34.6581],
  [410311, '洛龙区', 112.464, 34.619],
  [440106, '天河区', 113.3612, 23.1247],
  [440305, '南山区', 113.9304, 22.5329],
  [510107, '武侯区', 104.0433, 30.6419],
  [610103, '碑林区', 108.9469, 34.2511],
  [610112, '未央区', 108.9468, 34.293],
  [610113, '雁塔区', 108.9445, 34.2141],
]

/**
 * Keeps the first digits and fills up with zeros: `part(410311, 4)` cuts to 4103 and gives id
 * 410300, 洛阳市. A new district needs both its prefixes in `names`, or the name is undefined.
 */
const part = (id: number, digits: number) => {
  const prefix = Math.floor(id / 10 ** (6 - digits))
  return { id: prefix * 10 ** (6 - digits), name: names[prefix]! }
}

export const regions: Region[] = districts.map(([id, name, longitude, latitude]) => ({
  province: part(id, 2),
  city: part(id, 4),
  district: { id, name },
  longitude,
  latitude,
}))

/** A region as an address holds it. */
export const regionFields = ({ province, city, district }: DistrictChoice) => ({
  province: province.name,
  city: city.name,
  district: district.name,
  province_id: province.id,
  city_id: city.id,
  district_id: district.id,
})

const streets = ['开元大道', '学府街', '滨河南路', '太康路', '长兴街', '英才路', '古城路']

/** The region and the street at any point of the map. */
export function placeAt(point: GeoPoint) {
  // `toSorted` sorts a copy, so the shared list keeps its order.
  const [nearest] = regions.toSorted((a, b) => distance(a, point) - distance(b, point))
  const { province, city, district } = nearest!
  // The same point gives the same street again: 112.46403 and 34.61866 make 1470827, hence
  // 学府街268号.
  const number = Math.abs(Math.round((point.longitude + point.latitude) * 10_000))
  return {
    region: { province, city, district } satisfies DistrictChoice,
    street: `${streets[number % streets.length]}${1 + (number % 280)}号`,
  }
}
