/*
 * Drives the campus model without windows, through the unlocking of a place and its jobs and
 * through the life of one job. The constructor loads the content and the tables before it
 * initialises the campus. Both tests then raise golfer D01's level, which makes the campus check
 * its locks again, and read back unlock states, ticker nodes or reported activity states. A job is
 * generated by the manager, given a start time and handed back as if the server had sent it.
 */
using NetMessage;
using Plumefrolic.Desktop;
using Q4;
using static Plumefrolic.eUNLOCK_STATE;

namespace Plumefrolic.Tests;

/// <summary>Places and jobs of the campus open in two steps.</summary>
public sealed class CampusOpeningTests : WorldTest
{
    const int KneadDough = 2001, CarryFlour = 2002, ServeBreakfast = 2003;

    public CampusOpeningTests()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        Campus.InitLogin();
    }

    static TeamActivityManager Campus => TeamActivityManager.Instance;

    static eUNLOCK_STATE CafeState => Campus.GetUnlockStateForPlace(eCAMPUS_PLACE.CAFE);

    /// <summary>
    /// Stores the level through a server answer and then runs the unlock check, which has to come
    /// second to see the new level.
    /// </summary>
    static void RaiseGolferLevel(int level)
    {
        var charactersAnswer = new sGAME_ANS_CHARLIST_INFO();
        charactersAnswer.charInfos[0] = new CHARACTER_INFO { slotIndex = (byte)eCHAR_TYPE.D01, level = level };
        CharacterSlotManager.Instance.SetServerCharacterInfo(charactersAnswer);
        Campus.CheckAllUnlock();
    }

    [Fact]
    public void A_qualified_golfer_lets_the_player_unlock_a_place()
    {
        Assert.Equal(UNLOCKED, Campus.GetUnlockStateForPlace(eCAMPUS_PLACE.WORKSHOP));
        RaiseGolferLevel(level: 3);
        Assert.Equal((LOCKED, eTickerType.NONE), (CafeState, TickerModel.Instance.GetNode("Campus_Cafe")));
        RaiseGolferLevel(level: 10);
        // Enough level leads to UNLOCK_EFFECT, where the red ticker waits for the player; UNLOCKED
        // takes a call of OpenPlace.
        Assert.Equal((UNLOCK_EFFECT, eTickerType.RED), (CafeState, TickerModel.Instance.GetNode("Campus_Cafe")));
        Campus.OpenPlace(eCAMPUS_PLACE.CAFE);
        Assert.Equal((UNLOCKED, UNLOCKED), (CafeState, Campus.GetUnlockStateForActivity(KneadDough)));

        TeamActivityStateInfo cafe = Campus.GetActivityStateInfo(eCAMPUS_PLACE.CAFE)!;
        Assert.Equal((UNLOCK_EFFECT, UNLOCK_EFFECT),
            (Campus.GetUnlockStateForActivity(CarryFlour), Campus.GetUnlockStateForActivity(ServeBreakfast)));
        Assert.Equal(eTickerType.RED,
            TickerModel.Instance.GetNode(TeamActivityManager.UnlockableActivityToTickerName(eCAMPUS_PLACE.CAFE, ServeBreakfast)));
        // one after the other
        Assert.Equal((true, false), (cafe.IsOpenableActivitieId(CarryFlour), cafe.IsOpenableActivitieId(ServeBreakfast)));
        // ServeBreakfast was in UNLOCK_EFFECT before, but becomes openable through this call,
        // because CarryFlour precedes it.
        Campus.SetOpenedActivityId(CarryFlour);
        Assert.Equal((UNLOCKED, true), (Campus.GetUnlockStateForActivity(CarryFlour), cafe.IsOpenableActivitieId(ServeBreakfast)));
    }

    [Fact]
    public void Golfers_are_done_when_their_time_is_up()
    {
        RaiseGolferLevel(level: 10);
        Campus.OpenPlace(eCAMPUS_PLACE.CAFE);
        CAMPUS_ACTIVITY_INFO work =
            Campus.GenerateCampusActivityInfo(KneadDough, [eCHAR_TYPE.D01, eCHAR_TYPE.NONE], eCAMPUS_ACTIVITY_GRADE.HIGH);
        List<eACTIVITY_STATE> reportedStates = [];
        Campus.AddChangedActivityStateCallback(eCAMPUS_PLACE.CAFE, (_, state) => reportedStates.Add(state));

        // A start 15 minutes ago gives a progress of 0.5, so this job takes 30 minutes. The
        // tolerance of 0.01 allows for about 18 seconds of running time.
        work.activityStartTime = TimeManager.Instance.GetCurrentTime().AddMinutes(-15).DBTIMESTAMP();
        Campus.ReplaceServerActivityInfo(work);
        Assert.Equal(0.5f, Campus.GetActivityStateInfo(eCAMPUS_PLACE.CAFE)!.Progress, 0.01f);
        Assert.Equal(eCAMPUS_PLACE.CAFE, Campus.GetWorkplace(eCHAR_TYPE.D01)?.PlaceType);

        work.activityStartTime = TimeManager.Instance.GetCurrentTime().AddMinutes(-30).DBTIMESTAMP();
        Campus.ReplaceServerActivityInfo(work);
        Campus.EndActivity(eCAMPUS_PLACE.CAFE);
        // Replacing a running job reports ENTER_ACTIVITY again, even when its 30 minutes are over.
        Assert.Equal([eACTIVITY_STATE.ENTER_ACTIVITY, eACTIVITY_STATE.ENTER_ACTIVITY, eACTIVITY_STATE.COMPLETE, eACTIVITY_STATE.NONE],
            reportedStates);
        Assert.Null(Campus.GetWorkplace(eCHAR_TYPE.D01));
    }
}
