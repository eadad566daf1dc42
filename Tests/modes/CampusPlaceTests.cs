/*
 * Checks what a player sees of the campus: the window of a place with its jobs and helpers, the
 * signs, the walking golfers, shared gear and the ticker. The constructor loads the tables before
 * it resets the ticker and the campus. SetUpGolfers then supplies characters and an activity
 * record for the teacher room, and StartJob puts golfers to work by replacing that record. Windows
 * are opened after this setup and read through their text fields, once time has been run or
 * changes have been shown where that is needed.
 */
using NetMessage;
using Q4;
using static Plumefrolic.Managers;

namespace Plumefrolic.Tests;

public sealed class CampusPlaceTests : WidgetTest
{
    const int SortThePost = 1001, TeaTasting = 1002;

    public CampusPlaceTests()
    {
        DataLoadManager.Instance.LoadData();
        TickerModel.Instance.InitLogin();
        Campus.InitLogin();
    }

    /// <summary>
    /// Work is generated with the manager and its start time is overwritten, so a start in the past
    /// yields a job that is partly or wholly done without running the clock.
    /// </summary>
    static void StartJob(int job, DateTime start, params IEnumerable<eCHAR_TYPE> golfers)
    {
        CAMPUS_ACTIVITY_INFO work = Campus.GenerateCampusActivityInfo(job, golfers, eCAMPUS_ACTIVITY_GRADE.LOW);
        work.activityStartTime = start.DBTIMESTAMP();
        Campus.ReplaceServerActivityInfo(work);
    }

    /// <summary>
    /// Fills the slots from 0 to golfers - 1, which the tests address as D01 onwards: three golfers
    /// are D01, D02 and D03. The unlock check comes last because it depends on the levels set
    /// before.
    /// </summary>
    static void SetUpGolfers(int level, byte golfers = 1)
    {
        var charactersAnswer = new sGAME_ANS_CHARLIST_INFO { count = golfers };
        for (byte i = 0; i < golfers; i++) charactersAnswer.charInfos[i] = new CHARACTER_INFO { slotIndex = i, level = level };
        Golfers.SetServerCharacterInfo(charactersAnswer);
        Campus.AddServerActivityInfo(Campus.GenerateCampusActivityInfo(eCAMPUS_PLACE.TEACHER_ROOM));
        Campus.CheckAllUnlock();
    }

    /// <summary>The best job is shown to a player who comes in, but not to one whose golfers have just finished another job.</summary>
    [Fact]
    public void A_job_stays_open_when_its_golfers_return()
    {
        SetUpGolfers(level: 5);
        Campus.SetOpenedActivityId(TeaTasting);
        var placePopup = (UIPopupTeamActivityInfo)Windows.ShowPopupTeamActivityPlace(eCAMPUS_PLACE.TEACHER_ROOM)!;
        Run(0.5f);
        Assert.Equal("Tea Tasting", placePopup.m_teamActivityInfo.m_titleText.text);
        // Tea Tasting was shown on entry, so this choice differs from the window's own. If the
        // window picked a job again after the work, the last assertion would find Tea Tasting.
        Tap(placePopup.Object, $"Job{SortThePost}");
        Run(0.1f);
        StartJob(SortThePost, ServerClock.GetCurrentTime(), eCHAR_TYPE.D01, eCHAR_TYPE.NONE);
        // The window is read after the model's changes have been shown, here and after
        // EndActivity.
        Changes.Show();
        Assert.True(placePopup.m_teamActivityPlayInfo.Object.Active);
        Campus.EndActivity(eCAMPUS_PLACE.TEACHER_ROOM);
        Changes.Show();
        Assert.Equal((true, "Sort the Post"),
            (placePopup.m_teamActivityInfo.Object.Active, placePopup.m_teamActivityInfo.m_titleText.text));
    }

    /// <summary>Other helpers may come and go.</summary>
    [Fact]
    public void A_helper_stays_in_his_chosen_place()
    {
        SetUpGolfers(level: 5, golfers: 3);
        var placePopup = (UIPopupTeamActivityInfo)Windows.ShowPopupTeamActivityPlace(eCAMPUS_PLACE.TEACHER_ROOM)!;
        Run(0.5f);
        Assert.Equal([eCHAR_TYPE.D02, eCHAR_TYPE.NONE], TapHelper(eCHAR_TYPE.D02));
        Assert.Equal([eCHAR_TYPE.D02, eCHAR_TYPE.D01], TapHelper(eCHAR_TYPE.D01));
        Assert.Equal([eCHAR_TYPE.D02, eCHAR_TYPE.D01], TapHelper(eCHAR_TYPE.D03)); // there is no third place
        // Leaving empties the first place without moving D01 up, and the next helper tapped fills
        // that gap.
        Assert.Equal([eCHAR_TYPE.NONE, eCHAR_TYPE.D01], TapHelper(eCHAR_TYPE.D02));
        Assert.Equal([eCHAR_TYPE.D03, eCHAR_TYPE.D01], TapHelper(eCHAR_TYPE.D03));

        // The result is a lazy query over the window's live selection. It has to be compared
        // before the next tap, or it would report the later state.
        IEnumerable<eCHAR_TYPE> TapHelper(eCHAR_TYPE golfer)
        {
            Tap(placePopup.Object, $"Helper{golfer}");
            return placePopup.m_teamActivityInfo.m_selected.Select(static helper => helper.SelectedCharacter);
        }
    }

    /// <summary>A driver may go to another golfer while its last one is working with it.</summary>
    [Fact]
    public void Gear_in_use_at_work_is_marked_at_its_current_holder()
    {
        SetUpGolfers(level: 5, golfers: 2);
        Inventory.SetServerGearItem(new GEARITEM { itemUniqueId = 7, itemId = 410011, equipCharSlot = (byte)eCHAR_TYPE.D02 }, isNew: false);
        CAMPUS_ACTIVITY_INFO work =
            Campus.GenerateCampusActivityInfo(SortThePost, [eCHAR_TYPE.D01, eCHAR_TYPE.NONE], eCAMPUS_ACTIVITY_GRADE.LOW);
        // Gear 7 belongs to D02 in the inventory while the work record lists it under D01. Until
        // that record is delivered, the campus knows nothing of the conflict, hence the False
        // below.
        work.activityCharInfo[0].equipGears[0].uniqueId = 7;
        Assert.False(Campus.SharesEquipment(eCHAR_TYPE.D02));
        work.activityStartTime = ServerClock.GetCurrentTime().DBTIMESTAMP();
        Campus.ReplaceServerActivityInfo(work);
        // The mark falls on D02, who holds the gear now, and not on D01, who is working with it.
        Assert.Equal((false, true), (Campus.SharesEquipment(eCHAR_TYPE.D01), Campus.SharesEquipment(eCHAR_TYPE.D02)));
        UIPopupBase sharedGearPopup = Windows.ShowPopupTeamActivityUseOfDuplicateItem([eCHAR_TYPE.D02], eCAMPUS_PLACE.TEACHER_ROOM)!;
        Assert.Equal([true, false, false, false], sharedGearPopup.Object.GetAllInChildren<UITeamActivityGearInfo>()
            .Select(static piece => piece.m_User.Object.Active));
    }

    [Theory]
    [InlineData(SortThePost, "30 min")]
    [InlineData(TeaTasting, "1 h 30 min")]
    [InlineData(1003, "4 h")]
    public void A_job_shows_its_duration(int job, string expectedDuration)
    {
        SetUpGolfers(level: 10);
        // even before it is opened
        Assert.Equal(
            expectedDuration,
            ((UIPopupTeamActivityUnlockInfo)Windows.ShowPopupTeamActivityUnlockInfo(job, static () => { })!).m_activityTimeText.text);
        // The place window chooses which job to show first, so this comparison relies on its
        // showing the job that has just been opened.
        Campus.SetOpenedActivityId(job);
        Assert.Equal(
            expectedDuration, ((UIPopupTeamActivityInfo)Windows.ShowPopupTeamActivityPlace(
                eCAMPUS_PLACE.TEACHER_ROOM)!).m_teamActivityInfo.m_activityTimeText.text);
    }

    [Fact]
    public void Golfers_begin_at_their_table_wherever_the_last_ones_have_walked()
    {
        SetUpGolfers(level: 5);
        StartJob(SortThePost, ServerClock.GetCurrentTime(), eCHAR_TYPE.D01, eCHAR_TYPE.NONE);
        TeamActivity2DStateMachine.ShowIn(MainCanvas, eCAMPUS_PLACE.TEACHER_ROOM);
        TeamActivity2DCharacter[] golfers = MainCanvas.Object.GetInChildren<TeamActivity2DStateMachine>()!.m_Characters;
        float GetPosition(int golfer) => golfers[golfer].Transform.LocalPosition.X;
        // A golfer who works alone stands halfway between the two default positions.
        float middle = (golfers[0].DefaultX + golfers[1].DefaultX) / 2f;
        Assert.Equal(middle, GetPosition(0)); // alone
        Run(9f);
        Assert.NotEqual(middle, GetPosition(0));
        Campus.EndActivity(eCAMPUS_PLACE.TEACHER_ROOM);
        StartJob(SortThePost, ServerClock.GetCurrentTime(), eCHAR_TYPE.D01, eCHAR_TYPE.D02);
        // No time runs between the start of the second job and this line, so the positions must be
        // reset at once, from both the middle and the distance walked.
        Assert.Equal((golfers[0].DefaultX, golfers[1].DefaultX), (GetPosition(0), GetPosition(1)));
    }

    /// <summary>
    /// Minutes that have begun count as full ones, and a server clock that is slightly ahead doesn't make the work longer.
    /// </summary>
    [Theory]
    [InlineData(1, "1 h 30 min")]
    [InlineData(-30, "1 h 30 min")]
    [InlineData(-1830, "1 h 0 min")]
    [InlineData(-1890, "59 min")]
    [InlineData(-5390, "1 min")]
    public void A_sign_says_how_long_the_work_takes(int startInSeconds, string expectedDuration)
    {
        SetUpGolfers(level: 5);
        // Tea Tasting takes 5400 seconds. A start 30 seconds ago leaves 5370, which is 89.5
        // minutes and rounds up to 90; 1890 seconds ago leaves 3510, or 58.5, shown as 59. A start
        // one second ahead would leave 5401 and round up to 91, so the result is limited to the
        // job's duration.
        StartJob(TeaTasting, ServerClock.GetCurrentTime().AddSeconds(startInSeconds), eCHAR_TYPE.D01, eCHAR_TYPE.NONE);
        UITeamActivityMain campus =
            ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UITeamActivityMain_N")!.Create(MainCanvas).Get<UITeamActivityMain>()!;
        UITeamActivityPlaceItem sign = campus.m_Signs.Single(static sign => sign.m_Place == eCAMPUS_PLACE.TEACHER_ROOM);
        sign.Show(null);
        Assert.Equal(expectedDuration, sign.m_Note.text);
    }

    /// <summary>Beginners aren't bothered with things to try, but these golfers are waiting with something.</summary>
    [Fact]
    public void A_beginner_is_told_that_his_golfers_are_back()
    {
        QuestManager.ShouldSkipGuides = false;
        SetUpGolfers(level: 3);
        // With the first visit marked, the node starts at NONE, and the red below can be put down
        // to the finished job.
        FirstVisits.MarkVisited(FirstVisits.Campus);
        Assert.Equal(eTickerType.NONE, TickerModel.Instance.GetNode("Campus"));
        // The job takes 30 minutes, so a start an hour ago means that it is over on arrival.
        StartJob(SortThePost, ServerClock.GetCurrentTime().AddHours(-1), eCHAR_TYPE.D01, eCHAR_TYPE.NONE);
        Assert.Equal(eTickerType.RED, TickerModel.Instance.GetNode("Campus"));
    }
}
