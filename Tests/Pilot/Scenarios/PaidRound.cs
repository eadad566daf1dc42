using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>
/// Plays nine holes that the server pays for, spends the experience on the golfer, and finds all of it again after the next login.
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
        pilot.Tap("PlayButton");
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

    /// <summary>The level's reward is fetched and its points go into power.</summary>
    static void LearnSomething(GamePilot pilot)
    {
        const int FullTurn = 101, YesFirst = 121;
        pilot.Wait("its menu is open", static () => UIWindowManager.Instance?.CurrentMenuBase is UIMainMenu { IsActive: true });
        pilot.Seconds(1f);
        pilot.Tap("OnClickShowCharacter");
        pilot.Until("the golfers stand there", static () => SceneObject.Find("UI_Character") is not null);
        pilot.Seconds(1f);
        pilot.Picture("golfer");
        int rewards = Golfers.GetHaveCharacterSlot(eCHAR_TYPE.D01)!.WaitingRewards;
        pilot.Touch("Reward");
        pilot.Tap("OnClickTake");
        pilot.Until("the reward is paid", () => Golfers.GetHaveCharacterSlot(eCHAR_TYPE.D01)!.WaitingRewards < rewards);
        pilot.Seconds(0.5f);
        pilot.Touch("UI_CharacterReward_Popup/OnClose", "TabOwn", $"Skill{YesFirst}", "OnClickCharSKILL", $"Skill{FullTurn}", "OnClickLearn");
        foreach (int skill in new[] { YesFirst, FullTurn })
            if (Golfers.GetSkillLevel(eCHAR_TYPE.D01, skill) != 1) throw new PilotFault($"Skill {skill} isn't learned.");
    }
}
