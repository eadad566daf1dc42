/*
 * Gathers a solo round's scores, hole data, records and spent items into one parameter object and
 * sends it in the message type that the mode needs. SendRoundResult sets up the wait for the
 * answer, saves the round, builds the parameters and wraps them. The data is read from the shared
 * room, save and profile, so it must be sent before they are reset for another round. Giving up
 * takes the same path with a flag set.
 */
using Q4.GAME;

namespace Plumefrolic;

/// <content>Sends the result of a solo round, finished or not.</content>
public sealed partial class CNetwork
{
    /// <summary>
    /// Has to match the message chosen in SendRoundResult: the league has its own answer, while the
    /// event and tri modes share the plain one.
    /// </summary>
    static eSERVER_GAME_ANS RoundResultAnswer =>
        Room.IsSingleLeagueGame ? eSERVER_GAME_ANS.GAME_ANS_SINGLE_LEAGUE_GAME_RESULT : eSERVER_GAME_ANS.GAME_ANS_SINGLE_GAME_RESULT;

    /// <summary>
    /// Sends the current round's result and holds back everything else until the server has answered. The result may be sent again if the
    /// answer was lost: the server pays it only once.
    /// </summary>
    public void SendRoundResult(bool bGiveup)
    {
        using TriggerSequenceHandle? sequence = mSeqProcess.BeginTriggerSequence(); // closes the wait box if nothing is sent
        // The wait is set up before sending, so the answer can't come first. Without a sequence
        // the result is still sent, only without this wait.
        sequence?.PushWaitTrigger(RoundResultAnswer);
        // Comes before CreateRoundResult, which reads the key and the hole lists back from the
        // save.
        RoundSave.SaveChanges();
        SINGLE_GAME_RESULT_PACKET_PARAMS result = CreateRoundResult(bGiveup);
        Send(Room.SingleGameMode switch
        {
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE => CreateLeagueResult(result),
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT => EventResult(result),
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI => TriResult(result),
            _ => new sGAME_REQ_SINGLE_GAME_RESULT { @params = result },
        });
    }

    static SINGLE_GAME_RESULT_PACKET_PARAMS CreateRoundResult(bool giveUp)
    {
        RoundingRecord round = Room.m_tMyPlayer.mRoundingRecords;
        SINGLEGAMERESULT sheet = Room.MakeSingleGameResult();
        // Giving up turns the flag off; otherwise it keeps its value.
        sheet.isAutoPlay &= !giveUp;
        // Course and shot records stay empty unless the profile counts this round. The field box
        // count must fit in a byte, so 255 is the highest value that arrives unchanged.
        return new SINGLE_GAME_RESULT_PACKET_PARAMS
        {
            isGiveUp = giveUp,
            singleGameKey = RoundSave.SaveKey,
            singleGameResult = sheet,
            holeInfo = [.. RoundSave.GetSavedHoleInfoList()],
            holePlayInfos = [.. RoundSave.GetSavedHoleInfoSingleGameInList()],
            courseRecord = PlayerProfile.IsRoundCounted ? PlayerProfile.Instance.MakeServerCourseRecordSingle() : [],
            shotRecord = PlayerProfile.IsRoundCounted ? RoomManager.MakeShotRecordList() : [],
            useSpendItem = round.mSpendRecords.TotalSpendItem,
            roundBestInfos = SingleRoundingSave.GetRoundBestInfo(),
            caddieMissionProgress = CaddieMissionManager.Instance.m_nCaddieMissionCount,
            fieldBoxReward = (byte)round.mFieldItemGetCount,
        };
    }

    static sGAME_REQ_SINGLE_GAME_RESULT_EVENT EventResult(SINGLE_GAME_RESULT_PACKET_PARAMS result)
    {
        // The IDs come from the local stage data, which StartPlayQuest saves before the start is
        // requested.
        EventModePlayingStage stage = Fairs.LocalStageData;
        return new()
        {
            groupID = stage.groupID,
            eventID = stage.eventID,
            stage = stage.stageID,
            isCleared = IsCleared(result),
            singleGameReslut = result,
        };
    }

    static sGAME_REQ_SINGLE_GAME_RESULT_TRI TriResult(SINGLE_GAME_RESULT_PACKET_PARAMS result)
    {
        // Without local data the IDs are sent as 0. GetSlots pads the team to the same fixed
        // length as in the start request.
        TriModeLocalData? week = Dome.LocalData;
        return new()
        {
            seasonID = week?.weekID ?? 0,
            groupID = week?.currentGroupID ?? 0,
            stageID = week?.currentStageID ?? 0,
            charSlot = GetSlots([.. Room.m_tMyPlayer.GetPlayDeckInfo().Select(static golfer => golfer.charType)]),
            isCleared = IsCleared(result),
            singleGameResult = result,
        };
    }

    /// <summary>
    /// Giving up is tested first, so such a round isn't cleared even if its missions were already
    /// met.
    /// </summary>
    static bool IsCleared(SINGLE_GAME_RESULT_PACKET_PARAMS result) => !result.isGiveUp && RoundMissions.CheckComplete();

    /// <summary>A league's game is paid like any other round.</summary>
    public static sGAME_ANS_SINGLE_GAME_RESULT AsRoundResult(sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT league) => new()
    {
        err = league.err,
        isGiveUp = league.isGiveUp,
        totalScore = league.totalScore,
        birdPoint = league.birdPoint,
        rank = league.rank,
        rewardExp = league.rewardExp,
        itemInfo = league.itemInfo,
        rewardApplyInfo = league.rewardApplyInfo,
    };
}
