namespace Plumefrolic;

/// <content>The scores of automatically played golfers, from tables.</content>
public sealed partial class AINPCManager
{
    /// <summary>In metres from the pin, if there is no table.</summary>
    const float MinPlayOffDistance = 5f;
    const float MaxPlayOffDistance = 20f;

    AILPSelectionTable? ladderTable;
    AutoPlayFactorTable strengthTable = new();
    Dictionary<ushort, BaseScoreTable> matchScores = [];
    Dictionary<ushort, BaseScoreTable> leagueScores = [];
    Dictionary<ushort, BaseScoreTable> autoPlayScores = [];
    Dictionary<uint, RankMatchAIScoreTable> matchHoles = [];
    ILookup<uint, SingleLeagueAIScoreTable> leagueStages = EmptyLookup<SingleLeagueAIScoreTable>();
    ILookup<uint, AutoPlayScoreTable> autoPlayStages = EmptyLookup<AutoPlayScoreTable>();
    Dictionary<ushort, AutoPlayExtraBaseScoreTable> playOffBands = [];
    Dictionary<ushort, AutoPlayExtraScoreTable> playOffDistances = [];
    ILookup<uint, StoryGolfer> storyGolfers = EmptyLookup<StoryGolfer>();

    static ILookup<uint, T> EmptyLookup<T>() => Array.Empty<T>().ToLookup(static _ => 0u);

    static List<T> Load<T>(string table) where T : new() => BinaryParser.StartLoadData<T>(table, autoArray: true);

    public void Parse()
    {
        names.Clear();
        names.AddRange(BinaryParser.StartLoadData<AINameTable>("AI_NPC_NAME_TABLE_data"));
        ladderTable = Load<AILPSelectionTable>("MATCH_AI_LP_SECTION_TABLE_data").FirstOrDefault();
        matchScores = LoadScores("MATCH_AI_BASE_SCORE_TABLE_data");
        matchHoles = Load<RankMatchAIScoreTable>("MATCH_AI_SCORE_TABLE_data").ToDictionary(static row => row.m_holeId);
        leagueScores = LoadScores("SINGLE_LEAGUE_AI_BASE_SCORE_TABLE_data");
        leagueStages = Load<SingleLeagueAIScoreTable>("SINGLE_LEAGUE_AI_data").ToLookup(static row => row.m_stageId);
        strengthTable = Load<AutoPlayFactorTable>("AUTO_PLAY_TABLE_data").FirstOrDefault() ?? new();
        autoPlayStages = Load<AutoPlayScoreTable>("AUTO_PLAY_SCORE_TABLE_data").ToLookup(static row => row.m_stageId);
        autoPlayScores = LoadScores("AUTO_PLAY_BASE_SCORE_TABLE_data");
        playOffBands = Load<AutoPlayExtraBaseScoreTable>("AUTO_PLAY_EXTRA_BASE_SCORE_TABLE_data")
            .ToDictionary(static row => row.pow_section_index);
        storyGolfers = Load<StoryGolfer>("STORY_GOLFER_TABLE_data").ToLookup(static row => row.m_group);
        playOffDistances = Load<AutoPlayExtraScoreTable>("AUTO_PLAY_EXTRA_SCORE_TABLE_data").ToDictionary(static row => row.score_index);
    }

    static Dictionary<ushort, BaseScoreTable> LoadScores(string table) =>
        Load<BaseScoreTable>(table).ToDictionary(static row => row.m_index);

    static BaseScoreTable? FindScores(Dictionary<ushort, BaseScoreTable> scores, ushort[]? indexes, int index) =>
        indexes is not null && index >= 0 && index < indexes.Length ? scores.GetValueOrDefault(indexes[index]) : null;

    /// <summary>The computer-controlled golfers in a round of the story.</summary>
    public IEnumerable<StoryGolfer> GetNPC(uint group) => storyGolfers[group];

    /// <summary>A random score on a match hole for an opponent with these ladder points; par if the tables have none.</summary>
    public sbyte GetMatchAIRandomScore(ushort ladderPoint, uint holeId) =>
        MatchModeManager.Instance is { IsStraightLoseCareMode: true } matches
            && matchScores.TryGetValue((ushort)matches.GetMatchGradeRule().ai_losing_base_score, out BaseScoreTable? easyScores)
                ? easyScores.GetRandomScore()
        : ladderTable is not null && matchHoles.TryGetValue(holeId, out RankMatchAIScoreTable? hole)
            ? FindScores(matchScores, hole.m_scoreIndexesByLP, ladderTable.GetIndex(ladderPoint))?.GetRandomScore() ?? 0
            : (sbyte)0;

    /// <summary>
    /// A random score on a hole for one of the league's own players; <see cref="BaseScoreTable.None"/> if the tables have none.
    /// </summary>
    /// <param name="holeIndex">From 0.</param>
    /// <param name="random">The random source; null for the shared one.</param>
    public sbyte GetSingleLeagueAIRandomScore(uint stageId, ushort aiIndex, ushort holeIndex, RandomSource? random = null)
    {
        SingleLeagueAIScoreTable? scores = leagueStages[stageId]
            .FirstOrDefault(row => row.m_aiIndexMin <= aiIndex && aiIndex <= row.m_aiIndexMax);
        return FindScores(leagueScores, scores?.m_scoreByHoleIndex, holeIndex)?.GetRandomScore(random) ?? BaseScoreTable.None;
    }

    /// <summary>The same for a whole round; null if a hole has no score.</summary>
    public sbyte[]? GetSingleLeagueAIRandomScores(uint stageId, ushort aiIndex, ushort holeCount, RandomSource? random = null)
    {
        sbyte[] scores =
            [.. Enumerable.Range(0, holeCount).Select(hole => GetSingleLeagueAIRandomScore(stageId, aiIndex, (ushort)hole, random))];
        return scores.Contains(BaseScoreTable.None) ? null : scores;
    }

    /// <summary>The scores for an automatically played golfer on a hole; null if the tables have none.</summary>
    /// <param name="section">The golfer's strength, starting at 0.</param>
    /// <param name="holeIndex">From 0.</param>
    public BaseScoreTable? FindAutoPlayScores(uint stageId, int section, int holeIndex) =>
        FindScores(autoPlayScores, autoPlayStages[stageId].ElementAtOrDefault(section)?.m_scoreByHoleIndex, holeIndex);

    /// <summary>Draws the scores of an automatically played round, in which the player's golfers take turns hole by hole.</summary>
    /// <param name="isMatchMode">Whether the last hole is a play-off.</param>
    /// <returns>The score of each hole, and the driving distance of its golfer.</returns>
    public (sbyte[] Scores, int[] Distances) AutoPlayRandomScores(uint stageId, int holeCount, IReadOnlyList<eCHAR_TYPE> charTypes,
        bool isMatchMode)
    {
        (int Distance, int Section)[] golfers = [.. charTypes.Select(golfer => GetStrength(Golfers.GetCharacterStat(golfer)))];
        sbyte[] scores = [.. Enumerable.Range(0, holeCount).Select(hole =>
            FindAutoPlayScores(stageId, golfers[hole % golfers.Length].Section, hole)?.GetRandomScore() ?? 0)];
        if (isMatchMode) scores[^1] = ReplayAIDownloadInfo.PlayOffScore;
        return (scores, [.. scores.Select((_, hole) => golfers[hole % golfers.Length].Distance)]);
    }

    /// <returns>The golfer's driving distance, and its section in the tables.</returns>
    public (int Distance, int Section) GetStrength(int[] stats)
    {
        int distance = Truncate(CGauge.GetPowerStatFactor(stats[(int)eABILITY_TYPE.POWER], adjustFactor: true));
        int accuracy = Truncate(CGauge.GetControlStatFactor(stats[(int)eABILITY_TYPE.CONTROL]) * 100f);
        int impact = Truncate(CGauge.GetImpactStatFactor(stats[(int)eABILITY_TYPE.IMPACT]) * 100f);
        return (distance, strengthTable.GetPowerSectionIndex(distance, accuracy, impact));
    }

    static int Truncate(float value) => (int)MathF.Round(value, 1);

    /// <summary>The distance from the pin after the only shot of a play-off.</summary>
    public float GetMatchAIExtraHoleRandomDist(int power, int control, int impact)
    {
        int section = strengthTable.GetPowerSectionIndex(power, control, impact) + 1;
        int band = playOffBands.GetValueOrDefault((ushort)section)?.GetRandomScoreArrayIndex() ?? 0;
        return playOffDistances.GetValueOrDefault((ushort)band)?.GetRandomDist()
            ?? RandomSource.Shared.Range(MinPlayOffDistance, MaxPlayOffDistance);
    }
}
