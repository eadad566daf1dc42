using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Plays nine holes that the server pays for, and finds the pay again after the next login.</summary>
sealed class PaidRound : Scenario
{
    public override string Name => "rewards";

    public override string Summary => "nine holes for gold and experience, kept by the server";

    static CAccountLevelData Account => CAccountLevelData.Instance;

    static (uint Gold, uint Exp) Owned => (Account.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1), Account.AccountInfo.PlayerAccountExp);

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1f);
        uint before = Owned.Gold;
        pilot.Tap("PlayButton");
        pilot.Until("the round begins", static () => CEngine.Instance!.IsInGamePacketState());
        Newcomer.PlayPaidRound(pilot);
        pilot.Seconds(1f);
        pilot.Picture("richer");
        (uint Gold, uint Exp) owned = Owned;

        pilot.Quit();
        Newcomer.ReturnToLobby(pilot);
        if (owned.Gold <= before || Owned != owned) throw new PilotFault($"{owned} became {Owned}; there were {before} before the round.");
        return $"{owned.Gold - before} gold and {owned.Exp} experience";
    }
}
