/*
 * Adds the mail and bingo steps that PlaySeveralDays runs on the second day. TakeMail empties the
 * mailbox except for boxes, and PlayBingo jumps to the journey's last stop, takes its reward and
 * gets one bingo square paid. Both use the shared window and journey accessors and CloseRewards
 * from the rest of the class. PlayBingo sends cheat messages, so it depends on Run having allowed
 * them.
 */
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <content>The rewards for coming back: letters, days with a golfer, and bingo after the journey.</content>
sealed partial class DailyRewards
{
    /// <summary>Takes all presents of the boards, which arrive by mail.</summary>
    static void TakeMail(GamePilot pilot, int minLetterCount)
    {
        MailVisit.OpenMailbox(pilot);
        if (MailManager.Instance.GetMailDic().Count < minLetterCount)
            throw new PilotException($"There are {MailManager.Instance.GetMailDic().Count} letters, not {minLetterCount}.");
        pilot.TakePicture("mail");
        // Receiving all leaves letters with boxes in the list, so they are counted before the tap.
        // With five letters and one box, the wait below ends when one letter is left.
        int boxCount = MailManager.Instance.GetMailDic().Values.Count(static mail => ItemManager.IsBoxType((eITEM_TYPE)mail.attachType));
        pilot.Tap("OnClickReceiveAllEvent");
        pilot.WaitUntil("the letters are read", () => MailManager.Instance.GetMailDic().Count == boxCount);
        CloseRewards(pilot);
        Windows.GetPopup<UI_Mail>()!.OnClose();
        pilot.WaitSeconds(0.6f);
    }

    /// <summary>Plays from the end of the journey to the first square of the first card.</summary>
    static void PlayBingo(GamePilot pilot)
    {
        pilot.Tap("OnClickStartQuest");
        pilot.WaitUntil("the journey goes on", static () => Windows.GetMenu<UI_StartQuest>() is not null);
        pilot.WaitSeconds(1f);
        GoToStop(pilot, StartQuestManager.MAX_TILE_COUNT, Journey.GetFinalRound());
        pilot.TakePicture("last-stop");
        pilot.Tap("TakeIt");
        // The last reward leads to bingo and not to another roll, so this waits for the first card
        // where TakeReward waits for CanRoll.
        pilot.WaitUntil("the journey is over, and the first card is there", static () => Journey.IsBingo && Journey.Stage == 1);
        CloseRewards(pilot);
        pilot.TakePicture("journey-over");
        pilot.Tap("OnClickNextBoard");
        BingoCard.SpinWheel(pilot);
        CNetwork.Instance.Send(new sGAME_REQ_CHEAT_CURRENT_BINGO_MISSION_COMPLETE());
        StartQuestBingoMission square = Journey.GetBingoMissions(1, 1)[0];
        pilot.WaitUntil("the squares are reached", () => Journey.GetBingoState(square.id) == eSTARTQUEST_STATE.MISSION_CLEAR);
        pilot.Tap($"Square{square.Number}");
        pilot.WaitSeconds(0.3f);
        pilot.Tap("TakeSquare");
        // MISSION_CLEAR means the square is reached but unpaid, and MISSION_COMPLETE that it is
        // paid. The state is looked up by id, while the tap above uses the square's number.
        pilot.WaitUntil("the square is paid", () => Journey.GetBingoState(square.id) == eSTARTQUEST_STATE.MISSION_COMPLETE);
        CloseRewards(pilot);
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.WaitUntil("the lobby is back", static () => Windows.CurrentMenu == eMENU_MODE.LOBBY);
        pilot.WaitSeconds(1f);
    }
}
