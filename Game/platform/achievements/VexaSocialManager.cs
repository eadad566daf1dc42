namespace Q4;

/// <summary>Counts achievements and reports them at once, so that they are kept even if the round is interrupted.</summary>
public sealed partial class VexaSocialManager : Singleton<VexaSocialManager>, IShotListener
{
    const float LongChipDistance = 30f;
    const float LongPuttDistance = 10f;

    /// <summary>In metres. Longer putts that drop are luck, and don't count as reading the green.</summary>
    const float LuckyPuttDistance = 100f;

    /// <summary>The achievements that the last stroke counts for.</summary>
    readonly List<NAME_KEY> shotAchievements = [];

    public IReadOnlyDictionary<NAME_KEY, GooglePGSAchievementData> Achievements { get; private set; } =
        new Dictionary<NAME_KEY, GooglePGSAchievementData>();

    protected override void OnInstance()
    {
        Achievements = Read<NAME_KEY, GooglePGSAchievementData>("GOOGLE_PGS_ACHIEVEMENT_TABLE_data", static row => row.nameKey);
        ReadPlatformTables();
    }

    static Dictionary<K, T> Read<K, T>(string table, Func<T, K> getKey) where K : notnull where T : class, new() =>
        BinaryParser.StartLoadData<T>(table).DistinctBy(getKey).ToDictionary(getKey);

    static string GetSettingsKey(AchievementData achievement) => $"{achievement.strPID}_{Login.playerID}";

    /// <summary>
    /// The setting with the achievements of strokes whose balls haven't been seen at rest yet. If the program ends before that, they are
    /// reported with the next ball.
    /// </summary>
    static string UnreportedKey => $"unseenHonours_{Login.playerID}";

    /// <summary>The player's progress, as counted on this device.</summary>
    public static int GetSteps(AchievementData achievement) => Settings.Current.GetInt(GetSettingsKey(achievement));

    public static void SetSteps(AchievementData achievement, int steps) => Settings.Current.Set(GetSettingsKey(achievement), steps);

    /// <summary>Counts one step of an achievement.</summary>
    public void GooglePGSAchievementsIncrement(NAME_KEY nameKey)
    {
        if (CountStep(nameKey) is { } achievement) Report(achievement);
    }

    /// <returns>Null if no step was counted, as for guests.</returns>
    GooglePGSAchievementData? CountStep(NAME_KEY nameKey)
    {
        if (Room.IsBuiltInTutorialMode || Login.teamName == "") return null;
        AppleGameCenterAchievementsIncrement((REFERENCE_NAME)nameKey);
        return Achievements.TryGetValue(nameKey, out GooglePGSAchievementData? achievement) && TryAddStep(achievement) ? achievement : null;
    }

    /// <returns>False if the achievement was already complete.</returns>
    static bool TryAddStep(AchievementData achievement)
    {
        int steps = GetSteps(achievement) + 1;
        if (steps > achievement.completeCount) return false;
        SetSteps(achievement, steps);
        return true;
    }

    static void Report(GooglePGSAchievementData achievement)
    {
        if (GetSteps(achievement) == achievement.completeCount) ProviderGoogle.achievementsUnlock(achievement.strPID);
        else ProviderGoogle.achievementsIncrement(achievement.strPID, 1);
    }

    void IShotListener.OnShot(CPlayer golfer, ShotResult shot)
    {
        shotAchievements.Clear();
        if (Room.IsGameTipMode) return;
        if (shot.ImpactZone == eIMPACT_ZONE.PERFECT && !shot.IsPutting)
            shotAchievements.AddRange(NAME_KEY.PERFECT_SHOT, NAME_KEY.LIMIT_PHYSICAL);
        if (!shot.IsHoleIn) return;
        if (!shot.IsPutting && shot.StartDistanceToCup >= LongChipDistance) shotAchievements.Add(NAME_KEY.ANIMAL_INSTINCT);
        if (shot.IsPutting && shot.StartDistanceToCup is >= LongPuttDistance and < LuckyPuttDistance)
            shotAchievements.Add(NAME_KEY.GREEN_READER);
        if (!Room.IsNearPinGame) SetGooglePGSAchievementIncrementAsHoleScore(shot.Score); // no holes are completed in that game
        if (Room.Host.RemembersRound) CountShotAchievements(); // the server has already saved the stroke
    }

    /// <summary>
    /// Counts the achievements of the last stroke. This happens as soon as the stroke is saved, because the program may end before the ball
    /// is seen at rest.
    /// </summary>
    public void CountShotAchievements()
    {
        foreach (NAME_KEY key in shotAchievements)
            if (CountStep(key) is not null) Settings.Current.Set(UnreportedKey, $"{Settings.Current.GetString(UnreportedKey)} {key}");
        shotAchievements.Clear();
    }

    void IShotListener.OnRest(CPlayer golfer, ShotResult shot)
    {
        CountShotAchievements();
        foreach (string name in Settings.Current.GetString(UnreportedKey).Split(' ').Distinct())
            if (Enum.TryParse(name, out NAME_KEY key) && Achievements.TryGetValue(key, out GooglePGSAchievementData? achievement))
                Report(achievement);
        Settings.Current.Delete(UnreportedKey);
    }

    public void SetGooglePGSAchievementIncrementAsHoleScore(eSCORE score) => shotAchievements.AddRange(score switch
    {
        eSCORE.SCORE_HOLEINONE => [NAME_KEY.A_LUCKY_DAY, NAME_KEY.TRIPLE_LUCKY],
        eSCORE.SCORE_ALBATROSS => [NAME_KEY.ALBATROSS, NAME_KEY.NOT_COINCIDENCE_JUST_ABILITY],
        eSCORE.SCORE_EAGLE => [NAME_KEY.EAGLE_EYE, NAME_KEY.EAGLE_WING, NAME_KEY.EAGLE_TOENAIL],
        eSCORE.SCORE_BIRDIE => [NAME_KEY.TINY_BIRD, NAME_KEY.BIRDIE_BIRDIE, NAME_KEY.PLUMEFROLIC],
        eSCORE.SCORE_PAR => [NAME_KEY.THIS_IS_BASIC, NAME_KEY.EXPERIENCED_ROUNDING, NAME_KEY.AMATEUR_ESCAPE],
        _ => [],
    });

    public void IncrementAchievements(params ReadOnlySpan<NAME_KEY> keys)
    {
        foreach (NAME_KEY key in keys) GooglePGSAchievementsIncrement(key);
    }
}
