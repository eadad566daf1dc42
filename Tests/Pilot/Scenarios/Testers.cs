using Engine;
using NetMessage;
using Q4;
using static Plumefrolic.Pilot.Purse;

namespace Plumefrolic.Pilot;

/// <summary>A tester opens his window and takes some gold.</summary>
sealed class Testers : Scenario
{
    public override string Name => "cheats";

    public override string Summary => "the testers' window: a cheat and the log";

    public override string Fly(GamePilot pilot)
    {
        Cheat.IsAllowed = true;
        try
        {
            pilot.StartServer();
            Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
            long before = Gold;
            pilot.Press(Key.F1);
            foreach (string folder in (string[])["Cheat", "Item"]) Select(pilot, folder);
            pilot.Picture("folder");
            Select(pilot, "Gold");
            SceneObject.Find("UI_CheatWindow")!.GetBelow<CheatParam>()!.m_Input.Content = "1234";
            pilot.Step();
            pilot.Picture("parameter");
            pilot.Tap("RunCheat");
            pilot.Until("the gold is here", () => Gold == before + 1234);
            pilot.Seconds(0.5f);
            pilot.Picture("log");
            Run("Plumefrolic.ShopCheats; CheatGearGachaPoint; 30\nPlumefrolic.ShopCheats; RenewStore");
            pilot.Until("the stamps are here", static () => CGacha.Instance.Card.gachaPoint == 30);
            const string Standing = """
                Plumefrolic.StandingCheats; SetMatchPoints; 1200
                Plumefrolic.StandingCheats; OpenDivision; 3
                Plumefrolic.StandingCheats; ClearStage; 4
                Plumefrolic.StandingCheats; SetLevel; D01, 12
                Plumefrolic.StandingCheats; FillTickets; 1
                Plumefrolic.StandingCheats; GetClothes
                Plumefrolic.StandingCheats; GetCaddieClothes
                Plumefrolic.StandingCheats; SetSkillPoints; D01, 30, 5
                """;
            Run(Standing);
            pilot.Until("the player stands where he wants", static () => MatchModeManager.Instance.mMatchInfo is { ladderPoint: 1200 }
                && SingleModeManager.Instance.MaxDivisionIndex == 3 && TriModeManager.Instance.LastStageID == 4
                && CharacterSlotManager.Instance.GetHaveCharacterSlot(eCHAR_TYPE.D01) is { level: 12, skillPoint: 30 });
            GiveAgain(pilot);
            const string Script = "// how often does what come?\nPlumefrolic.DrawTally; Draw; 490001, 1000";
            Run(Script);
            pilot.Until("the odds are told", static () => DebugHook.Instance.Lines()[^1].m_strlogText.EndsWith("1000 draws"));
            pilot.Seconds(0.2f);
            pilot.Picture("odds");
            pilot.Press(Key.F1);
            pilot.Seconds(0.5f);
            pilot.Picture("standing");
            Run("Plumefrolic.Cheats; QuickStart; 1001, 2");
            pilot.Until("the round begins", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: pv.PLAYERSTATE.PS_AIM }, 60f);
            pilot.Seconds(1f);
            pilot.Picture("quick-start");
            Run("Plumefrolic.UI_InGamePacket; Open");
            pilot.Seconds(0.5f);
            pilot.Picture("packets");
            pilot.Tap("ClosePackets");
            ScriptedGolfer.Swing(pilot);
            pilot.Until("the golfer aims again", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: pv.PLAYERSTATE.PS_AIM }, 60f);
            Run("Plumefrolic.Cheats; AwardResult");
            pilot.Seconds(2f);
            pilot.Picture("award");
            pilot.Tap("OnClickNext");
            pilot.Until("the lobby is back", static () => GamePilot.IsInLobby, 60f);
            return $"{Gold - before} gold";
        }
        finally
        {
            Cheat.IsAllowed = false;
        }
    }

    static void Run(string script)
    {
        if (Cheat.Instance!.RunTextCheat(script) is { } fault) throw new PilotFault(fault);
    }

    /// <summary>A friend gets two gifts on one day.</summary>
    static void GiveAgain(GamePilot pilot)
    {
        FriendManager friends = FriendManager.Instance;
        CNetwork.Instance.GAME_REQ_FRIEND_ACCEPT(all: true, 0);
        pilot.Until("there are friends", () => friends.GetFriendCount() > 0);
        long friend = friends.GetFriendDic().Keys.First();
        foreach (string gift in (string[])["first", "second"])
        {
            CNetwork.Instance.GAME_REQ_FRIEND_GIFT([friend]);
            pilot.Until($"the {gift} gift is on its way", () => friends.SendedGift == 1);
            Run("Plumefrolic.Cheats; ForgetGifts");
            pilot.Until("nothing was given today", () => friends.SendedGift == 0 && friends.GetAbleSendGiftCount() == friends.GetFriendCount());
        }
    }

    static void Select(GamePilot pilot, string name)
    {
        pilot.Seconds(0.3f);
        SceneObject.Find("UI_CheatWindow")!.GetAllBelow<CheatBtn>().First(button => button.m_Name.text == name).Select();
    }
}
