namespace Q4;

/// <summary>The single row of numbers that tune the whole game.</summary>
public sealed class CGlobalData : Singleton<CGlobalData>
{
    const float MinServerDelay = 3f;
    const float MinMatchDelay = 0.5f;

    /// <summary>Null until the tables are loaded.</summary>
    public CGlobalDataValue? globalDataValue { get; private set; }

    public void Parse() => globalDataValue = BinaryParser.StartLoadData<CGlobalDataValue>("GLOBAL_TABLE_data").FirstOrDefault();

    public float GetChangeServerDelay() => Math.Max(globalDataValue?.change_server_delay ?? 0f, MinServerDelay);

    public float GetMatchServerDelay() => Math.Max(globalDataValue?.match_server_delay ?? 0f, MinMatchDelay);

    /// <summary>In seconds: a press this close to the perfect zone hits it if the cursor would jump over it.</summary>
    public float GetNewGapTime() => globalDataValue?.gage_new_gap_time ?? 0f;

    /// <summary>The longest random delay of the power press, in seconds.</summary>
    public float GetPowerDelayMax() => globalDataValue?.gage_start_max_factor ?? 0f;
}
