/*
 * Plays practice rounds through a GamePilot and checks what passes from one hole, or one round, to
 * the next. The constructor enters the lobby and then lets two message listeners and the packet
 * hook write into one shared list, so the list also holds the order between messages and packets.
 * One test compares this list with a sequence put together by the two step helpers. The other two
 * leave something behind on purpose and look at the game's state afterwards.
 */
using NetMessage;
using Plumefrolic.Pilot;
using pv;

namespace Plumefrolic.Tests;

/// <summary>
/// Two holes of a practice round, with everything that the round reports to its parts, and everything that it puts into its own message
/// queue. Menus, rules and saves rely on this order.
/// </summary>
public sealed class RoundOrderTests : IDisposable
{
    const uint FrontNine = 1010;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });
    readonly List<string> events = [];

    public RoundOrderTests()
    {
        pilot.EnterLobby();
        // Registered only after the lobby has been entered, so that nothing reported on the way
        // there comes before START_GAME in the list.
        MessageQueue.RegisterHandler("GameRule", new Listener(events));
        MessageQueue.RegisterHandler("SceneMainGame", new Listener(events));
        CNetwork.Instance.PacketQueued += id => events.Add(id.ToString());
    }

    public void Dispose() => pilot.Dispose();

    /// <summary>The player is looking at the card when the hole ends. The next one must not begin behind it.</summary>
    [Fact]
    public void No_card_stays_over_the_next_hole()
    {
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, FrontNine, 1);
        pilot.WaitUntil("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        UIWindowManager.Instance!.ShowHoleResult(eHOLE_RESULT_MODE.INGAME);
        pilot.WaitSeconds(1f);
        CEngine.Instance.LoadHole(2);
        // The golfer was already aiming when the hole was loaded, so that state alone couldn't
        // tell the new hole from the old one.
        pilot.WaitUntil("the golfer aims again",
            static () => CEngine.Instance!.IsHoleStart() && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        Assert.Null(UIWindowManager.Instance.HoleResult);
    }

    [Fact]
    public void A_round_reports_its_steps_in_order()
    {
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, FrontNine, 1);
        // The number of strokes isn't fixed here: what PlayHole returns decides how many strokes
        // the expected list contains.
        int first = ScriptedGolfer.PlayHole(pilot, 1);
        int second = ScriptedGolfer.PlayHole(pilot, 2);
        // Ending the game earlier could cut off the start of the third hole, whose steps are all
        // expected below.
        pilot.WaitUntil("the third hole begins", static () =>
            CEngine.Instance!.m_nRoundingIndex == 3 && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CEngine.Instance.EndGame();
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        string[] steps =
        [
            "START_GAME", .. GetStepsOfHoleStart(1), "TeeOff", .. GetStepsOfPlay(first), .. GetStepsOfHoleStart(2),
            .. GetStepsOfPlay(second), .. GetStepsOfHoleStart(3),
            "EXIT_HOLE", "END_GAME", "ENTER_HOLE_LOADING", "EXIT_HOLE_LOADING",
        ];
        Assert.Equal(string.Join('\n', steps), string.Join('\n', events));
        Assert.Null(RoomManager.Instance.CurGameRule);
    }

    /// <summary>Lessons follow each other so quickly that the last hole's result is still on its way.</summary>
    [Fact]
    public void A_round_receives_no_events_from_the_previous_one()
    {
        // The first pass leaves a rate and a late notice behind, and the second one checks that
        // neither has reached the new round.
        for (int round = 0; round < 2; round++)
        {
            CEngine.Instance!.ClearCurrentRound();
            CEngine.Instance.StartGuestPlay(eCHAR_TYPE.D01, FrontNine, 1);
            pilot.WaitUntil("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
            Assert.Empty(RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.HoleRecordsList);
            Assert.Null(BoosterDataManager.Instance.GetRate(eREWARD_APPLY_TYPE.HOTTIME, eBOOSTER_REWARD_TYPE.CHAR_EXP));
            BoosterDataManager.Instance.SetRewardInfo(
                [new() { applyType = eREWARD_APPLY_TYPE.HOTTIME, rewardType = eBOOSTER_REWARD_TYPE.CHAR_EXP, multipleValue = 2f }]);
            // No pilot step follows before the next pass clears the round, so the notice is still
            // queued at that moment. It carries the player's own key, so it can't be ignored as
            // somebody else's result.
            var lateNotice = new sGAME_NOT_GAME_HOLE_RESULT { count = 1 };
            lateNotice.data[0].playerVexaKey = RoomManager.Instance.m_tMyPlayer.userVexaKey;
            CNetwork.Instance.PushBackRcvPacket(lateNotice, Interface.SESSION_TYPE.MULTI);
        }
    }

    /// <summary>
    /// Only the first hole has INIT_COURSE, which makes 12 steps instead of 11. EXIT_HOLE is
    /// expected even there, before any hole has been played.
    /// </summary>
    static IEnumerable<string> GetStepsOfHoleStart(int hole) =>
    [
        "CreateHoleInfoAndPushRcvPacket", "GAME_NOT_GAME_HOLE_LOADING", "EXIT_HOLE", "ENTER_HOLE_LOADING", "EXIT_HOLE_LOADING",
        "INIT_SCENE_PLAYER", "INIT_SCENE_UI", .. hole == 1 ? ["INIT_COURSE"] : Array.Empty<string>(), "INIT_HOLE", "INIT_FINISH",
        "HoleStart", "GAME_NOT_GAME_HOLE_PLAY",
    ];

    /// <summary>
    /// Each stroke but the last has four steps, and the last has its two shots and four steps for
    /// holing out: 3 strokes give 2 * 4 + 6 = 14. At least one stroke is required, because
    /// Enumerable.Repeat throws on a negative count.
    /// </summary>
    static IEnumerable<string> GetStepsOfPlay(int strokes)
    {
        string[] stroke = ["GAME_NOT_GAME_SHOT1", "GAME_NOT_GAME_SHOT2"];
        return
        [
            .. Enumerable.Repeat<string[]>([.. stroke, "GAME_NOT_GAME_NEXT_PLAYER", "NEXT_SHOT"], strokes - 1)
            .SelectMany(static step => step),
            .. stroke, "StartHoleInText", "StartHoleInCeremony", "EndHoleInDirection", "GAME_NOT_GAME_HOLE_RESULT",
        ];
    }

    /// <summary>Receives every event of a target, because it has no methods with their names.</summary>
    sealed class Listener(List<string> events)
    {
        void OnEvent(string name, MessageParam[] parameters) => events.Add(name);
    }
}
