using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>
/// Plays nine holes for which the server pays, spends the experience on the golfer, and finds everything again after the next login.
/// </summary>
sealed class PaidRound : Scenario
{
    public override string Name => "rewards";

    public override string Summary => "nine holes for gold, experience and new skills, kept by the server";

    static CAccountLevelData AccountData => CAccountLevelData.Instance;

    static (uint Gold, uint Exp) GoldAndExp =>
        (AccountData.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1), AccountData.AccountInfo.PlayerAccountExp);

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1f);
        uint goldBefore = GoldAndExp.Gold;
        pilot.TeeOff();
        pilot.WaitUntil("the round begins", static () => CEngine.Instance!.IsInGamePacketState());
        CommonSteps.PlayPaidRound(pilot);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("richer");
        LearnSkill(pilot);
        (uint Gold, uint Exp) ownedBefore = GoldAndExp;
        int[] stats = SlotManager.GetCharacterStat(eCHAR_TYPE.D01);

        pilot.Quit();
        CommonSteps.ReturnToLobby(pilot);
        if (ownedBefore.Gold <= goldBefore || GoldAndExp != ownedBefore)
            throw new PilotException($"{ownedBefore} became {GoldAndExp}; there were {goldBefore} before the round.");
        if (!stats.SequenceEqual(SlotManager.GetCharacterStat(eCHAR_TYPE.D01)))
            throw new PilotException("The golfer has forgotten what it learned.");
        return $"{ownedBefore.Gold - goldBefore} gold and {ownedBefore.Exp} experience";
    }

    static CharacterSlotManager SlotManager => CharacterSlotManager.Instance;

    /// <summary>Learns one of the golfer's own skills.</summary>
    static void LearnSkill(GamePilot pilot)
    {
        const int YesFirstSkill = 121;
        pilot.WaitSilently("the menu after the round is open",
            static () => UIWindowManager.Instance?.CurrentMenuBase is { IsActive: true });
        pilot.WaitSeconds(1f);
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.CHARACTER);
        pilot.WaitUntil("the golfers are shown", static () => SceneObject.Find("UI_Character") is not null);
        pilot.WaitSeconds(1f);
        pilot.TapInTurn("TabOwn", $"Skill{YesFirstSkill}");
        pilot.WaitUntil("it is learned", static () => SlotManager.GetSkillLevel(eCHAR_TYPE.D01, YesFirstSkill) == 1);
    }
}
