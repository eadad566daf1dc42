using System.Globalization;
using System.Xml;

namespace Plumefrolic;

/// <summary>The stats of clothes by kind and enchantment, read from an XML file.</summary>
public sealed class FashionAbilityScript : Singleton<FashionAbilityScript>
{
    readonly Dictionary<int, FashionAbilityData> m_dicFashionAbilityData = [];

    /// <summary>Reads the whole file, or changes nothing if any row is invalid.</summary>
    public bool Parse(string path)
    {
        var rows = new Dictionary<int, FashionAbilityData>();
        foreach (XmlElement row in new XMLDoc(path).SelectNodes("/db/Fashion_Ability_Id/Ability_Id"))
        {
            int[]? numbers = ReadNumbers(row, "ABTID", "P", "I", "C", "S");
            if (numbers is null || !rows.TryAdd(numbers[0], new FashionAbilityData(numbers[0], numbers[1],
                numbers[2], numbers[3], numbers[4])))
            {
                Log.Error($"{path}, row {rows.Count + 1}: {row.OuterXml} lacks a number or repeats one.");
                return false;
            }
        }
        m_dicFashionAbilityData.Clear();
        foreach ((int id, FashionAbilityData row) in rows) m_dicFashionAbilityData[id] = row;
        return true;
    }

    static int[]? ReadNumbers(XmlElement row, params string[] names)
    {
        var numbers = new int[names.Length];
        for (int i = 0; i < names.Length; i++)
            if (!int.TryParse(row.GetAttribute(names[i]), CultureInfo.InvariantCulture, out numbers[i])) return null;
        return numbers;
    }

    public FashionAbilityData? GetFashionAbilityData(int id) => m_dicFashionAbilityData.GetValueOrDefault(id);

    public FashionAbilityData? GetFashionAbilityData(int type, int enchant) => GetFashionAbilityData(enchant + type * 100 + 100);
}
