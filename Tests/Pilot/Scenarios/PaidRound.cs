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

    static CAccountLevelData Account => CAccountLevelData.Instance;

    static (uint Gold, uint Exp) Owned => (Account.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1), Account.AccountInfo.PlayerAccountExp);

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1f);
        uint before = Owned.Gold;
        pilot.TeeOff();
        pilot.Until("the round begins", static () => CEngine.Instance!.IsInGamePacketState());
        Newcomer.PlayPaidRound(pilot);
        pilot.Seconds(1f);
        pilot.Picture("richer");
        LearnSomething(pilot);
        (uint Gold, uint Exp) owned = Owned;
        int[] stats = Golfers.GetCharacterStat(eCHAR_TYPE.D01);

        pilot.Quit();
        Newcomer.ReturnToLobby(pilot);
        if (owned.Gold <= before || Owned != owned) throw new PilotFault($"{owned} became {Owned}; there were {before} before the round.");
        if (!stats.SequenceEqual(Golfers.GetCharacterStat(eCHAR_TYPE.D01)))
            throw new PilotFault("The golfer has forgotten what it learned.");
        return $"{owned.Gold - before} gold and {owned.Exp} experience";
    }

    static CharacterSlotManager Golfers => CharacterSlotManager.Instance;

    /// <summary>Learns one of the golfer's own skills.</summary>
    static void LearnSomething(GamePilot pilot)
    {
        const int YesFirst = 121;
        pilot.Wait("the menu after the round is open", static () => UIWindowManager.Instance?.CurrentMenuBase is { IsActive: true });
        pilot.Seconds(1f);
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.CHARACTER);
        pilot.Until("the golfers are shown", static () => SceneObject.Find("UI_Character") is not null);
        pilot.Seconds(1f);
        pilot.Touch("TabOwn", $"Skill{YesFirst}");
        pilot.Until("it is learned", static () => Golfers.GetSkillLevel(eCHAR_TYPE.D01, YesFirst) == 1);
    }
}
