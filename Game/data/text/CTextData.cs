using System.Collections.Immutable;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Plumefrolic;

/// <summary>All texts of the game by key, in the language chosen in the options.</summary>
public sealed partial class CTextData : Singleton<CTextData>
{
    const string UNIT_REPLACE_STRING = "{m}";
    const string PatchTable = "TEXT_TABLE_16_PATCH";

    public static readonly ImmutableArray<string> NAME_ARRAY =
    [
        "1_UI", "2_CHARACTER", "3_CADDIE", "4_ITEM", "5_INGAME", "6_GEAR", "7_SKILL", "8_MAKECOSTUME", "9_TOUR", "10_MATCH", "11_ETC",
        "12_SYS_ERR", "13_TUTORIAL", "14_TRAINING", "15_CLUB", "17_CHALLENGE", "18_SHOP",
    ];

    readonly Dictionary<string, string> m_sTextContainer = [];

    /// <summary>The keys of each table's rows. A key that already appeared is null here, so that its first text stays.</summary>
    readonly Dictionary<string, string?[]> m_sKeyListContainer = [];

    public bool IsPatchTextParsed { get; private set; }

    /// <summary>The text of a key, or an empty one if there is none.</summary>
    public static string GetText([TextKey] string? key) =>
        key is not null && Instance.m_sTextContainer.TryGetValue(key, out string? text)
            ? text.Contains(UNIT_REPLACE_STRING, StringComparison.Ordinal) ? ConvertDistances(text) : text
            : "";

    /// <summary>
    /// Converts distances that are written out in metres to the player's unit. Placeholders are filled with converted numbers later.
    /// </summary>
    static string ConvertDistances(string text)
    {
        CUnitManager units = DistanceUnits;
        return DistancePattern().Replace(text, ConvertDistance).Replace(UNIT_REPLACE_STRING, units.GetDistanceUnitString());

        string ConvertDistance(Match match) => $"{units.GetDistance(float.Parse(match.Value, CultureInfo.InvariantCulture)):0}";
    }

    [GeneratedRegex(@"\d+(\.\d+)?(?= \{m\})")]
    private static partial Regex DistancePattern();

    public static string GetTextFormat([TextKey] string key, params object?[] arguments)
    {
        try
        {
            return string.Format(PluralFormatter.Current, GetText(key), arguments);
        }
        catch (FormatException)
        {
            return "FormatError : " + key;
        }
    }

    public static bool HasTextKey(string? key) => key is not null && Instance.m_sTextContainer.ContainsKey(key);

    /// <summary>Whether there are any texts in this language.</summary>
    public static bool HasLanguage(GameOptionManager.eLanguage language) =>
        BinaryParser.Exists(GetTableName("TEXT_TABLE_" + NAME_ARRAY[0], language));

    static string GetTableName(string table, GameOptionManager.eLanguage language) => $"{table}_{language.ToString().ToUpperInvariant()}";

    /// <summary>Loads the few texts that are needed before the game's content has arrived.</summary>
    public void ParsePatch()
    {
        ParseTable(PatchTable);
        IsPatchTextParsed = true;
    }

    public void Parse()
    {
        if (m_sTextContainer.Count == 0) ParsePatch();
        foreach (string name in NAME_ARRAY) ParseTable("TEXT_TABLE_" + name);
    }

    /// <summary>Texts that the new language lacks stay as they are.</summary>
    public void ChangeLanguage(GameOptionManager.eLanguage language)
    {
        foreach (string name in NAME_ARRAY) ParseLanguage("TEXT_TABLE_" + name, language);
        ParseLanguage(PatchTable, language);
    }

    void ParseTable(string table)
    {
        ParseIndex(table);
        GameOptionManager.eLanguage language = Options.Language;
        if (!ParseLanguage(table, language) && language != GameOptionManager.eLanguage.eng)
            ParseLanguage(table, GameOptionManager.eLanguage.eng);
    }

    /// <summary>
    /// A category may have no texts yet. Known categories are skipped, because the texts are read a second time once all tables are there.
    /// </summary>
    void ParseIndex(string table)
    {
        if (m_sKeyListContainer.ContainsKey(table) || !BinaryParser.Exists(table + "_IDX")) return;
        List<CTextIDX> rows = BinaryParser.StartLoadData<CTextIDX>(table + "_IDX");
        if (rows.Count == 0) return; // damaged; the player is told once windows can be shown
        var keys = new string?[rows.Count];
        for (int i = 0; i < keys.Length; i++)
            if (m_sTextContainer.TryAdd(rows[i].mIndex, "")) keys[i] = rows[i].mIndex;
        m_sKeyListContainer[table] = keys;
    }

    /// <summary>Returns whether the language has this table, with a text for each key.</summary>
    bool ParseLanguage(string table, GameOptionManager.eLanguage language)
    {
        if (!m_sKeyListContainer.TryGetValue(table, out string?[]? keys)) return false;
        List<CTextLanguage> rows = BinaryParser.StartLoadData<CTextLanguage>(GetTableName(table, language));
        if (rows.Count != keys.Length) return false;
        for (int i = 0; i < keys.Length; i++)
            if (keys[i] is { } key) m_sTextContainer[key] = rows[i].text;
        return true;
    }
}
