/*
 * Checks, in one simulated game, that a golfer picked as leader is still used after the game has
 * been quit and entered again. The first session taps its way through the character screen; the
 * second starts a guest round, so the choice has to survive Quit. The pilot drives both sessions
 * and is disposed after the test.
 */
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using pv;

namespace Plumefrolic.Tests;

public sealed class GolferChoiceTests : IDisposable
{
    const uint FrontNine = 1010;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    [Fact]
    public void The_chosen_golfer_plays_at_full_strength_and_still_leads_the_next_day()
    {
        pilot.EnterLobby();
        pilot.Tap("OnClickShowCharacter");
        pilot.WaitUntil("the golfers stand there", static () => SceneObject.Find("UI_Character") is not null);
        pilot.WaitSeconds(1f);
        pilot.Tap("PickD02");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("OnClickLeaderButton");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("OnClickConfirm");
        pilot.WaitUntil("Bram leads", static () => CharacterSlotManager.Instance.m_leaderCharacter == eCHAR_TYPE.D02);
        pilot.Press(Key.Back);
        pilot.WaitUntil("the lobby is back", static () => SceneObject.Find("UI_MainMenu") is not null);

        pilot.Quit();
        pilot.EnterLobby();
        // TYPE_COUNT names no golfer, so the one who appears must come from the stored leader.
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.TYPE_COUNT, FrontNine, 1);
        pilot.WaitUntil("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CPlayer bram = CPlayerManager.CurPlayerInstance()!;
        Assert.Equal((eCHAR_TYPE.D02, 2340, 1180),
            (bram.mCharType, bram.GetPlayerStat(eABILITY_TYPE.POWER), bram.GetPlayerStat(eABILITY_TYPE.PUTT)));
    }
}
