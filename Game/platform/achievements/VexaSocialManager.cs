namespace Q4;

/// <summary>Counts achievements and reports them at once, so that they are kept even if the round is interrupted.</summary>
public sealed partial class VexaSocialManager : Singleton<VexaSocialManager>, IShotListener
{
    const float LongChip = 30f;
    const float LongPutt = 10f;

    /// <summary>In metres. Longer putts that drop are luck, and don't count as reading the green.</summary>
    const float WildPutt = 100f;

    /// <summary>The achievements that the last stroke counts for.</summary>
    readonly List<NAME_KEY> deeds = [];

    public IReadOnlyDictionary<NAME_KEY, GooglePGSAchievementData> Achievements { get; private set; } =
        new Dictionary<NAME_KEY, GooglePGSAchievementData>();

    protected override void OnInstance()
    {
        Achievements = Read<NAME_KEY, GooglePGSAchievementData>("GOOGLE_PGS_ACHIEVEMENT_TABLE_data", static row => row.nameKey);
        ReadPlatformTables();
    }

    static Dictionary<K, T> Read<K, T>(string table, Func<T, K> keyOf) where K : notnull where T : class, new() =>
        BinaryParser.StartLoadData<T>(table).DistinctBy(keyOf).ToDictionary(keyOf);

    static string KeyOf(AchievementData achievement) => $"{achievement.strPID}_{Login.playerID}";

    /// <summary>
    /// The setting with the achievements of strokes whose balls haven't been seen at rest yet. If the program ends before that, they are
    /// reported with the next ball.
    /// </summary>
    static string UnseenKey => $"unseenHonours_{Login.playerID}";

    /// <summary>The player's progress, as counted on this device.</summary>
    public static int StepsOf(AchievementData achievement) => Settings.Current.GetInt(KeyOf(achievement));

    public static void SetSteps(AchievementData achievement, int steps) => Settings.Current.Set(KeyOf(achievement), steps);

    /// <summary>Counts one step of an achievement.</summary>
    public void GooglePGSAchievementsIncrement(NAME_KEY nameKey)
    {
        if (Count(nameKey) is { } achievement) Tell(achievement);
    }

    /// <returns>Null if no step was counted, as for guests.</returns>
    GooglePGSAchievementData? Count(NAME_KEY nameKey)
    {
        if (Room.IsBuiltInTutorialMode || Login.teamName == "") return null;
        AppleGameCenterAchievementsIncrement((REFERENCE_NAME)nameKey);
        return Achievements.TryGetValue(nameKey, out GooglePGSAchievementData? achievement) && TakeStep(achievement) ? achievement : null;
    }

    /// <returns>False if the achievement was already complete.</returns>
    static bool TakeStep(AchievementData achievement)
    {
        int steps = StepsOf(achievement) + 1;
        if (steps > achievement.completeCount) return false;
        SetSteps(achievement, steps);
        return true;
    }

    static void Tell(GooglePGSAchievementData achievement)
    {
        if (StepsOf(achievement) == achievement.completeCount) ProviderGoogle.achievementsUnlock(achievement.strPID);
        else ProviderGoogle.achievementsIncrement(achievement.strPID, 1);
    }

    void IShotListener.OnShot(CPlayer golfer, ShotResult shot)
    {
        deeds.Clear();
        if (Room.IsGameTipMode) return;
        if (shot.Zone == eIMPACT_ZONE.PERFECT && !shot.IsPutting) deeds.AddRange(NAME_KEY.PERFECT_SHOT, NAME_KEY.LIMIT_PHYSICAL);
        if (!shot.IsHoleIn) return;
        if (!shot.IsPutting && shot.StartDistanceToCup >= LongChip) deeds.Add(NAME_KEY.ANIMAL_INSTINCT);
        if (shot.IsPutting && shot.StartDistanceToCup is >= LongPutt and < WildPutt) deeds.Add(NAME_KEY.GREEN_READER);
        if (!Room.IsNearPinGame) SetGooglePGSAchievementIncrementAsHoleScore(shot.Score); // no holes are completed in that game
        if (Room.Host.RemembersRound) CountStroke(); // the server has already saved the stroke
    }

    /// <summary>
    /// Counts the achievements of the last stroke. This happens as soon as the stroke is saved, because the program may end before the ball
    /// is seen at rest.
    /// </summary>
    public void CountStroke()
    {
        foreach (NAME_KEY deed in deeds)
            if (Count(deed) is not null) Settings.Current.Set(UnseenKey, $"{Settings.Current.GetString(UnseenKey)} {deed}");
        deeds.Clear();
    }

    void IShotListener.OnRest(CPlayer golfer, ShotResult shot)
    {
        CountStroke();
        foreach (string deed in Settings.Current.GetString(UnseenKey).Split(' ').Distinct())
            if (Enum.TryParse(deed, out NAME_KEY key) && Achievements.TryGetValue(key, out GooglePGSAchievementData? achievement))
                Tell(achievement);
        Settings.Current.Delete(UnseenKey);
    }

    public void SetGooglePGSAchievementIncrementAsHoleScore(eSCORE score) => deeds.AddRange(score switch
    {
        eSCORE.SCORE_HOLEINONE => [NAME_KEY.A_LUCKY_DAY, NAME_KEY.TRIPLE_LUCKY],
        eSCORE.SCORE_ALBATROSS => [NAME_KEY.ALBATROSS, NAME_KEY.NOT_COINCIDENCE_JUST_ABILITY],
        eSCORE.SCORE_EAGLE => [NAME_KEY.EAGLE_EYE, NAME_KEY.EAGLE_WING, NAME_KEY.EAGLE_TOENAIL],
        eSCORE.SCORE_BIRDIE => [NAME_KEY.TINY_BIRD, NAME_KEY.BIRDIE_BIRDIE, NAME_KEY.PLUMEFROLIC],
        eSCORE.SCORE_PAR => [NAME_KEY.THIS_IS_BASIC, NAME_KEY.EXPERIENCED_ROUNDING, NAME_KEY.AMATEUR_ESCAPE],
        _ => [],
    });

    public void Step(params ReadOnlySpan<NAME_KEY> keys)
    {
        foreach (NAME_KEY key in keys) GooglePGSAchievementsIncrement(key);
    }
}
