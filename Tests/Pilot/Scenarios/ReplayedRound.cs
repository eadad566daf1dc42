using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>
/// Plays three holes and watches their replay: immediately, at high speed, and from a later hole. Every ball must take the same path.
/// </summary>
sealed class ReplayedRound : Scenario
{
    const uint FrontNine = 1010;
    const int Holes = 3;

    public override string Name => "replay";

    public override string Summary =>
        "three holes that are recorded, then watched at normal and fourfold speed, after a jump, and from a damaged file";

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, FrontNine, 1);
        TraceWitness played = TraceWitness.Begin();
        for (int hole = 1; hole <= Holes; hole++)
        {
            ChooseSkills(pilot, hole);
            ScriptedGolfer.PlayHole(pilot, hole);
        }
        pilot.Until("the last hole is recorded", static () => CEngine.Instance!.m_nRoundingIndex > Holes, 60f);
        played.End();
        CEngine.Instance.EndGame();
        pilot.Until("the lobby is back", static () => GamePilot.IsInLobby, 60f);

        Compare("at normal speed", played, Watch(pilot, speed: 1f, pictures: true), from: 1);
        Compare("four times as fast", played, Watch(pilot, speed: 4f, pictures: false), from: 1);
        Compare("after a jump", played, Watch(pilot, speed: 1f, pictures: false, jumpTo: Holes), from: Holes);
        Leave(pilot);
        RefuseDamaged(pilot);
        return $"{played.Shots.Count} shots, each the same four times";
    }

    /// <summary>Uses a skill for the first shot of each hole.</summary>
    static void ChooseSkills(GamePilot pilot, int hole)
    {
        pilot.Wait("the golfer aims", () =>
            CEngine.Instance!.m_nRoundingIndex == hole && CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CPlayer golfer = CPlayerManager.MyPlayerInstance()!;
        golfer.SetSkill(hole switch { 1 => SKILL.DRAWSHOT, 2 => SKILL.WINDBREAKER, _ => SKILL.BURSTBACKSPIN }, observeshot: false);
        if (!golfer.IsSkillUse()) throw new PilotFault($"There is no skill on hole {hole}.");
    }

    static bool WatchRound() => CEngine.Instance!.WatchRound(ReplayDataManager.Instance.LoadFromFile());

    static TraceWitness Watch(GamePilot pilot, float speed, bool pictures, int jumpTo = 0)
    {
        if (!WatchRound()) throw new PilotFault("The round can't be watched.");
        TraceWitness seen = TraceWitness.Begin();
        pilot.Until("the recorded golfer aims", static () =>
            CPlayerManager.CurPlayerInstance() is { IsReplayPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.Seconds(2f);
        if (pictures) pilot.Picture("watched-aim");
        Engine.Clock.Scale = speed;
        if (jumpTo > 0)
        {
            UIWindowManager.Instance!.InGame!.GetGameUI<UIObserverInfo>()!.OnClickHoleJump(jumpTo);
            seen.Shots.Clear();
            pilot.Until("the other hole is there", () => CEngine.Instance!.m_nRoundingIndex == jumpTo
                && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
            if (Room.ReplayPlayer!.mRoundingRecords.TotalRecordCount != jumpTo - 1)
                throw new PilotFault("The holes before aren't counted.");
        }
        if (pictures)
        {
            pilot.Until("the ball flies", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_SHOT }, 60f);
            pilot.Seconds(2f);
            pilot.Picture("watched-flight");
            pilot.Until("the second hole begins", static () =>
                CEngine.Instance!.m_nRoundingIndex == 2 && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 240f);
            pilot.Seconds(1f);
            pilot.Picture("watched-second");
        }
        pilot.Until("the replay has ended", static () => UIWindowManager.Instance?.HoleResult is { m_ImgArrow.Active: true }, 600f);
        Engine.Clock.Scale = 1f;
        pilot.Seconds(1f);
        if (pictures) pilot.Picture("watched-card");
        pilot.Tap("OnClickNext");
        pilot.Until("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        return seen.End();
    }

    /// <summary>Leaves a replay before its end.</summary>
    static void Leave(GamePilot pilot)
    {
        WatchRound();
        pilot.Until("the ball flies", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_SHOT }, 60f);
        pilot.Tap("PauseButton");
        pilot.Seconds(0.5f);
        pilot.Picture("leave");
        pilot.Tap("UIPopUpPauseWindow/OnClickLeave");
        pilot.Until("the lobby is back", static () => GamePilot.IsInLobby, 60f);
    }

    static RoomManager Room => RoomManager.Instance;

    static void Compare(string when, TraceWitness played, TraceWitness seen, int from)
    {
        var expected = played.Shots.Where(shot => shot.Hole >= from).ToList();
        for (int i = 0; i < Math.Max(expected.Count, seen.Shots.Count); i++)
            if (expected.ElementAtOrDefault(i) != seen.Shots.ElementAtOrDefault(i))
                throw new PilotFault(
                    $"Shot {i + 1} {when}: played {expected.ElementAtOrDefault(i)}, seen {seen.Shots.ElementAtOrDefault(i)}");
    }

    static void RefuseDamaged(GamePilot pilot)
    {
        string file = Directory.GetFiles(Path.Combine(Engine.AppFolders.Data, "REPLAY_DATA")).First(static file =>
            !file.EndsWith(".last", StringComparison.Ordinal));
        File.Delete(file + ".last");
        byte[] bytes = File.ReadAllBytes(file);
        bytes[bytes.Length / 2] ^= 0x55;
        File.WriteAllBytes(file, bytes);
        if (WatchRound()) throw new PilotFault("A damaged recording is shown.");
        pilot.Seconds(1f);
        pilot.Picture("damaged");
        if (!GamePilot.IsInLobby) throw new PilotFault("A damaged recording leads out of the lobby.");
    }
}
