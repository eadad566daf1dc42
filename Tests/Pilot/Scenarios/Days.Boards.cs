using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <content>The rewards for coming back: letters, days with a golfer, and bingo after the journey.</content>
sealed partial class Days
{
    /// <summary>Takes all presents of the boards, which arrive by mail.</summary>
    static void TakeMail(GamePilot pilot, int letters)
    {
        Mail.Open(pilot);
        if (MailManager.Instance.GetMailDic().Count < letters)
            throw new PilotFault($"There are {MailManager.Instance.GetMailDic().Count} letters, not {letters}.");
        pilot.Picture("mail");
        int boxes = MailManager.Instance.GetMailDic().Values.Count(static mail => ItemManager.IsBoxType((eITEM_TYPE)mail.attachType));
        pilot.Tap("OnClickReceiveAllEvent");
        pilot.Until("the letters are read", () => MailManager.Instance.GetMailDic().Count == boxes);
        CloseRewards(pilot);
        Windows.GetPopup<UI_Mail>()!.OnClose();
        pilot.Seconds(0.6f);
    }

    /// <summary>Plays from the end of the journey to the first square of the first card.</summary>
    static void PlayBingo(GamePilot pilot)
    {
        pilot.Tap("OnClickStartQuest");
        pilot.Until("the journey goes on", static () => Windows.GetMenu<UI_StartQuest>() is not null);
        pilot.Seconds(1f);
        GoTo(pilot, StartQuestManager.MAX_TILE_COUNT, Journey.GetFinalRound());
        pilot.Picture("last-stop");
        pilot.Tap("TakeIt");
        pilot.Until("the journey is over, and the first card is there", static () => Journey.IsBingo && Journey.Stage == 1);
        CloseRewards(pilot);
        pilot.Picture("journey-over");
        pilot.Tap("OnClickNextBoard");
        BingoCard.Spin(pilot);
        CNetwork.Instance.Send(new sGAME_REQ_CHEAT_CURRENT_BINGO_MISSION_COMPLETE());
        StartQuestBingoMission square = Journey.GetBingoMissions(1, 1)[0];
        pilot.Until("the squares are reached", () => Journey.GetBingoState(square.id) == eSTARTQUEST_STATE.MISSION_CLEAR);
        pilot.Tap($"Square{square.Number}");
        pilot.Seconds(0.3f);
        pilot.Tap("TakeSquare");
        pilot.Until("the square is paid", () => Journey.GetBingoState(square.id) == eSTARTQUEST_STATE.MISSION_COMPLETE);
        CloseRewards(pilot);
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.Until("the lobby is back", static () => Windows.CurrentMenu == eMENU_MODE.LOBBY);
        pilot.Seconds(1f);
    }
}
