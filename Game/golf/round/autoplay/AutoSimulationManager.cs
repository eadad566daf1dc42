namespace Plumefrolic;

/// <summary>The skill of automatically played golfers: the better their stats, the better they hit and putt.</summary>
public sealed class AutoSimulationManager : Singleton<AutoSimulationManager>
{
    readonly Dictionary<TERRAINGROUP, AutoSimulationShotResultTable> m_AutoSimulationShotResultDic = [];
    readonly Dictionary<uint, AutoSimulationFactorTable> m_AutoSimulationShotFactorTableDic = [];

    ILookup<(eTOTAL_GAME_MODE Mode, int Value, eIMPACT_ZONE Zone), AutoSimulationShotResultDecision> decisions =
        Array.Empty<AutoSimulationShotResultDecision>().ToLookup(static row => (row.Mode, row.Value, row.ShotImpactResult));

    readonly Dictionary<eTOTAL_GAME_MODE, bool> m_AutoSimulationModeControlDic = [];

    public AutoSimulationTable SimulationTable { get; private set; } = new();

    static List<T> Load<T>(string table) where T : new() => BinaryParser.StartLoadData<T>(table, autoArray: true);

    AutoSimulationFactorTable? CurrentStageFactor => m_AutoSimulationShotFactorTableDic.GetValueOrDefault(Terrain.mCurStage.mID);

    public void Parse()
    {
        SimulationTable = Load<AutoSimulationTable>("AUTO_SIMULATION_TABLE_data").FirstOrDefault() ?? new();
        foreach (var lie in Load<AutoSimulationShotResultTable>("AUTO_SIMULATION_SHOT_RESULT_TABLE_data"))
            m_AutoSimulationShotResultDic.TryAdd(lie.TerrainType, lie);
        foreach (var stage in Load<AutoSimulationFactorTable>("AUTO_SIMULATION_FACTOR_TABLE_data"))
            m_AutoSimulationShotFactorTableDic.TryAdd(stage.Stage_ID, stage);
        decisions = Load<AutoSimulationShotResultDecision>("AUTO_SIMULATION_SHOT_RESULT_DECISION_data")
            .ToLookup(static row => (row.Mode, row.Value, row.ShotImpactResult));
        foreach (var mode in Load<AutoSimulationModeControl>("AUTO_SIMULATION_MODE_CONTROL_data"))
            m_AutoSimulationModeControlDic.TryAdd(mode.Mode, mode.Control);
    }

    /// <summary>Whether the player can switch to automatic play. Never in near-pin games.</summary>
    public bool IsAutoSimulationControl(eTOTAL_GAME_MODE mode) => m_AutoSimulationModeControlDic.GetValueOrDefault(mode)
        && (mode != eTOTAL_GAME_MODE.LEARNING || !Room.IsNearPinGame);

    /// <summary>Whether the league's golfers plan their own strokes. Otherwise they follow a recorded round if there is one.</summary>
    public static bool IsAutoSimulationDefined => League.GetDefinedValue("AUTO_SIMULATION") == 1;

    /// <summary>The position of the press in its zone in the current game mode, from 0 at the inner edge to 1 at the outer one.</summary>
    public float GetZoneRatio(eIMPACT_ZONE impactZone)
    {
        eTOTAL_GAME_MODE mode = Room.GameMode;
        int value = mode == eTOTAL_GAME_MODE.LEAGUE ? League.m_data.Division : 0;
        return GetSimulationDecision(mode, value, impactZone);
    }

    public float GetSimulationDecision(eTOTAL_GAME_MODE gameMode, int value, eIMPACT_ZONE impactZone)
    {
        RandomSource random = RandomSource.Shared;
        float draw = random.Range(0f, 1f);
        if (!decisions.Contains((gameMode, value, impactZone))) return draw;
        foreach (AutoSimulationShotResultDecision range in decisions[(gameMode, value, impactZone)])
            if ((draw -= range.Rate) <= 0f) return random.Range(range.Min, range.Max);
        return 1f;
    }

    /// <summary>Draws the zone for a full shot.</summary>
    /// <param name="impact">The golfer's stat.</param>
    /// <param name="autoperfectshotrate">The bonus from abilities, as a share; the next parameter is the one for nice shots.</param>
    public eIMPACT_ZONE GetShotResult(TERRAINGROUP terrainGroup, int impact, float targetDistance, float autoperfectshotrate,
        float autoniceshotrate) => m_AutoSimulationShotResultDic.TryGetValue(terrainGroup, out AutoSimulationShotResultTable? lie)
        ? lie.GetShotResult(impact * 0.1f - targetDistance, autoperfectshotrate, autoniceshotrate) : eIMPACT_ZONE.NICE;

    /// <summary>The factor by which the golfer's shots stray on this stage, for a tenth of the power stat.</summary>
    public float GetPowSection(float power) =>
        CurrentStageFactor is { } factors ? factors.pow_Section[FindSection(SimulationTable.pow_Section, power)] : 1f;

    public bool IsPuttingHoleIn(float targetDistXZ, CPlayer player)
    {
        float baseChance = CurrentStageFactor is { } factors
            ? factors.Put_Section[FindSection(SimulationTable.Put_Remain, targetDistXZ)]
            : RandomSource.Shared.Range(0f, 1f);
        float skillBonus = player.GetPlayerStat(eABILITY_TYPE.PUTT) / 10 * SimulationTable.Putt_Stat_Factor;
        float rawChance = (baseChance + skillBonus) * (1f + player.GetAbility(eABILITY_EFFECT.AUTOPUTTRATE) * 0.01f);
        float chance = Math.Clamp(rawChance, 0f, 1f);
        bool isHoled = CUtil.IsRandomRate(chance, out float draw);
        LogManager.Instance.CustomLog(eLOG_TITLE.AI,
            $"{player.m_sPlayerName}: a putt of {targetDistXZ:0.0} m drops if the draw is at most {chance:0.0000}; it was {draw:0.0000}");
        return isHoled;
    }

    /// <summary>The upper limits are inclusive; the last section has none.</summary>
    static int FindSection<T>(T[] bounds, float value) where T : struct, IConvertible
    {
        int section = 0;
        while (section < bounds.Length - 1 && bounds[section].ToSingle(null) < value) section++;
        return section;
    }
}
