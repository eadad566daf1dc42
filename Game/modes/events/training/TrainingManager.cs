namespace Plumefrolic;

/// <summary>
/// Training: short rounds on a course's tees, each with three tasks that bring a star. Better tees and courses open with what was done.
/// </summary>
public sealed partial class TrainingManager : Singleton<TrainingManager>
{
    /// <summary>Added to a course's number to get its group.</summary>
    public const int GROUP_HEADER = 200;

    public const int TeeCount = 5, StageCount = 3;

    /// <summary>One star for each task.</summary>
    const int StarsPerStage = 3;

    const uint FirstAct = 200000, ActsPerCourse = 1000, ActsPerTee = 10;

    readonly OrderedDictionary<int, CCourseOpenInfo> courses = [];

    static Settings LocalSettings => Settings.Current;

    /// <summary>
    /// The account's key for the last grade whose courses the player has seen, so that they don't count as new again on another device.
    /// </summary>
    public static string SeenGradeKey => ServerFolder.GetSettingKey("trainingGrade");

    /// <summary>The former key of the same value, which was stored on this device only.</summary>
    static string LegacySeenGradeKey => ServerFolder.GetSettingKey($"TRAINING_NEWCOURSE_{Login.playerID}");

    /// <summary>The courses in their order, by their groups.</summary>
    public IReadOnlyDictionary<int, CCourseOpenInfo> CourseOpenInfoDic => courses;

    /// <summary>The groups of the courses that the player has bought.</summary>
    public List<int> CourseGroupListfromServer { get; } = [];

    static string CourseKey => ServerFolder.GetSettingKey($"LastPlayedCourse_{Login.playerID}");

    static string TeeKey => ServerFolder.GetSettingKey($"LastPlayedTee_{Login.playerID}");

    /// <summary>The course that is shown first: the one of the last round.</summary>
    public int CurrentCourseInPage
    {
        get => LocalSettings.GetInt(CourseKey) is var lastCourse && courses.ContainsKey(lastCourse + GROUP_HEADER) ? lastCourse
            : courses.Values.FirstOrDefault()?.CourseNum ?? 0;
        private set => LocalSettings.Set(CourseKey, value);
    }

    public int CurrentTeeInPage
    {
        get => Math.Clamp(LocalSettings.GetInt(TeeKey, 1), 1, TeeCount);
        private set => LocalSettings.Set(TeeKey, value);
    }

    /// <summary>
    /// Called when a round begins, from this menu or elsewhere. Afterwards the menu opens at its course and tee, where its stars appear.
    /// </summary>
    public void BeginRound(uint act) => (CurrentCourseInPage, CurrentTeeInPage) = (GetCourseNumberFromID(act), GetTeeNumberFromID(act));

    public void Parse()
    {
        foreach (CCourseOpenInfo row in BinaryParser.StartLoadData<CCourseOpenInfo>("TRAINING_COURSE_OPEN_TABLE_data"))
            courses.TryAdd(row.ID, row);
        prizes = BinaryParser.StartLoadData<RewardTotalstar>("REWARD_TOTALSTAR_TABLE_data", autoArray: true);
    }

    public static uint GenerateStageID(int course, int tee, int stage) =>
        (uint)(FirstAct + course * ActsPerCourse + tee * ActsPerTee + stage);

    public static int GetCourseNumberFromID(uint act) => (int)((act - FirstAct) / ActsPerCourse);

    public static int GetTeeNumberFromID(uint act) => (int)((act - FirstAct) % ActsPerCourse / ActsPerTee);

    /// <summary>A training round; null where a tee has no such stage.</summary>
    public static Act? GetStage(int course, int tee, int stage) =>
        Story.GetAct(GenerateStageID(course, tee, stage)) is var act && act != Act.NULL ? act : null;

    /// <summary>The place of a round's course among all courses, from 1.</summary>
    public int GetCoursePlace(Act stage) => 1 + courses.IndexOf((int)((stage.mID - FirstAct) / ActsPerCourse) + GROUP_HEADER);

    /// <summary>Whether a course is open: bought, or earned by the grade in matches.</summary>
    public bool CheckCourseOpen(int group) => CourseGroupListfromServer.Contains(group)
        || courses.TryGetValue(group, out CCourseOpenInfo? row) && row.gradeOpen <= Matches.AllTimeBestGrade;

    /// <summary>The courses that a better grade has opened since the player last looked.</summary>
    IEnumerable<CCourseOpenInfo> NewCourses
    {
        get
        {
            var seenGrade = (eMATCH_GRADE)(int.TryParse(AccountNotes.Get(SeenGradeKey), out int savedGrade) ? savedGrade
                : LocalSettings.GetInt(LegacySeenGradeKey));
            eMATCH_GRADE bestGrade = Matches.AllTimeBestGrade;
            return courses.Values.Where(row => row.gradeOpen > seenGrade && row.gradeOpen <= bestGrade
                && !CourseGroupListfromServer.Contains(row.ID));
        }
    }

    public bool IsTrainingNotification => NewCourses.Any();

    /// <summary>Returns the new courses and marks them as seen.</summary>
    public IReadOnlyList<CCourseOpenInfo> CheckNewCourse()
    {
        CCourseOpenInfo[] opened = [.. NewCourses];
        AccountNotes.Set(SeenGradeKey, $"{(int)Matches.AllTimeBestGrade}");
        return opened;
    }

    /// <summary>The tasks of a stage that are done for good.</summary>
    public static int GetStars(Act stage) => Math.Min(stage.mPlayerQuest.Count(static task => task.mClearConfirm), StarsPerStage);

    public static int CheckStarInTee(int course, int tee) => GetStages(course, tee).Sum(GetStars);

    public static int CheckStarInCourse(int course) => Enumerable.Range(1, TeeCount).Sum(tee => CheckStarInTee(course, tee));

    /// <summary>The number of stars that can be earned on a course.</summary>
    public static int GetMaxStars(int course) => Enumerable.Range(1, TeeCount).Sum(tee => GetMaxStars(course, tee));

    public static int GetMaxStars(int course, int tee) => StarsPerStage * GetStages(course, tee).Count();

    public static IEnumerable<Act> GetStages(int course, int tee) =>
        Enumerable.Range(1, StageCount).Select(stage => GetStage(course, tee, stage)).OfType<Act>();

    /// <summary>The player starts again with a new account.</summary>
    public void OnAccountReset()
    {
        LocalSettings.Delete(CourseKey);
        LocalSettings.Delete(TeeKey);
        LocalSettings.Delete(LegacySeenGradeKey);
        CourseGroupListfromServer.Clear();
    }
}
