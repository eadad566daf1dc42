namespace Plumefrolic;

/// <summary>The experience that golfers need for each level, and the rewards.</summary>
public sealed class CCharacterLevelData : Singleton<CCharacterLevelData>
{
    readonly List<CCharacterLevel> m_CCharacterLevelDataList = BinaryParser.StartLoadData<CCharacterLevel>("CHARACTERLEVEL_TABLE_data");

    /// <summary>The experience between each level and the next.</summary>
    public static IReadOnlyList<int> ExperiencePerLevel => Instance.experiencePerLevel ??=
        [.. Instance.m_CCharacterLevelDataList.SelectMany(static row => Enumerable.Repeat(row.exp, row.levelmax - row.levelmin + 1))];

    IReadOnlyList<int>? experiencePerLevel;

    public IReadOnlyList<CCharacterLevel> CharacterLevelDataList => m_CCharacterLevelDataList;

    public CCharacterLevel? GetCharacterLevel(int level) =>
        m_CCharacterLevelDataList.Find(row => level >= row.levelmin && level <= row.levelmax);

    public int GetCharacterMaxLevel() => m_CCharacterLevelDataList is [.., var highest] ? highest.levelmax : 0;

    /// <summary>The next level that gives points of this kind; 0 if there is none.</summary>
    public int GetNextLevelWithPoints(int level, eCHAR_POINT pointType)
    {
        while (GetCharacterLevel(++level) is { } row)
            if ((pointType == eCHAR_POINT.NATURE ? row.natureSkillPointValue : row.skillPointValue) > 0) return level;
        return 0;
    }

    /// <summary>The experience between this level and the next.</summary>
    public int GetCharacterMaximunExpAmountPerLevel(int level) => GetCharacterLevel(level)?.exp ?? 0;
}
