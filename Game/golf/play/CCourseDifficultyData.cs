namespace Plumefrolic;

/// <summary>The rows of COURSEDIFFICULTY_TABLE by their index.</summary>
public sealed class CCourseDifficultyData : Singleton<CCourseDifficultyData>
{
    readonly Dictionary<int, CCourseDifficulty> m_sCourseDifficultyDictionary = [];

    protected override void OnInstance()
    {
        foreach (CCourseDifficulty row in BinaryParser.StartLoadData<CCourseDifficulty>("COURSEDIFFICULTY_TABLE_data"))
            m_sCourseDifficultyDictionary.TryAdd(row.nIndex, row);
    }

    public CCourseDifficulty? GetCourseDifficulty(int index)
    {
        if (m_sCourseDifficultyDictionary.TryGetValue(index, out CCourseDifficulty? row)) return row;
        Log.Error($"m_sCourseDifficultyDictionary key not exist : {index}");
        return null;
    }
}
