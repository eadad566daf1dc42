/*
 * Records a round of three holes and checks that its replay repeats every shot. Run plays the
 * holes while a ShotRecorder listens, then WatchReplay loads the saved round three times, each
 * time with a recorder of its own, and CompareShots sets the two lists side by side. Leaving early
 * and the damaged file follow, the latter last because it spoils the recording on disk. The
 * replay's speed is set through the engine's global clock, which must be back at 1 before the next
 * step.
 */
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>
/// Plays three holes and watches their replay: immediately, at high speed, and from a later hole. Every ball must take the same path.
/// </summary>
sealed class ReplayedRound : Scenario
{
    const uint FrontNineStage = 1010;
    const int HoleCount = 3;

    public override string Name => "replay";

    public override string Summary =>
        "three holes that are recorded, then watched at normal and fourfold speed, after a jump, and from a damaged file";

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, FrontNineStage, 1);
        ShotRecorder recordedShots = ShotRecorder.StartRecording();
        for (int hole = 1; hole <= HoleCount; hole++)
        {
            ChooseSkill(pilot, hole);
            ScriptedGolfer.PlayHole(pilot, hole);
        }
        // The index moves on to 4 once the third hole is finished; ending the game sooner could
        // cut off its recording.
        pilot.WaitUntil("the last hole is recorded", static () => CEngine.Instance!.m_nRoundingIndex > HoleCount, 60f);
        recordedShots.StopRecording();
        CEngine.Instance.EndGame();
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);

        CompareShots("at normal speed", recordedShots, WatchReplay(pilot, speed: 1f, takesPictures: true), firstHole: 1);
        CompareShots("four times as fast", recordedShots, WatchReplay(pilot, speed: 4f, takesPictures: false), firstHole: 1);
        // After the jump only the third hole is seen, so the shots of holes 1 and 2 are left out
        // of the comparison.
        CompareShots("after a jump", recordedShots, WatchReplay(pilot, speed: 1f, takesPictures: false, jumpTo: HoleCount),
            firstHole: HoleCount);
        LeaveReplay(pilot);
        TryDamagedFile(pilot);
        return $"{recordedShots.Shots.Count} shots, each the same four times";
    }

    /// <summary>Uses a skill for the first shot of each hole.</summary>
    static void ChooseSkill(GamePilot pilot, int hole)
    {
        // Aiming alone isn't enough: the index must have reached this hole too, or the skill could
        // be set while the hole before is still current.
        pilot.WaitSilently("the golfer aims", () =>
            CEngine.Instance!.m_nRoundingIndex == hole && CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CPlayer golfer = CPlayerManager.MyPlayerInstance()!;
        // A different skill on each hole, so the replay has to repeat three kinds of shot. The
        // check below makes sure that the skill was really taken up.
        golfer.SetSkill(hole switch { 1 => SKILL.DRAWSHOT, 2 => SKILL.WINDBREAKER, _ => SKILL.BURSTBACKSPIN }, observeshot: false);
        if (!golfer.IsSkillUse()) throw new PilotException($"There is no skill on hole {hole}.");
    }

    /// <summary>
    /// Loads the file anew each time, so a change on disk takes effect at the next call. False
    /// means that the round was refused.
    /// </summary>
    static bool StartReplay() => CEngine.Instance!.WatchRound(ReplayDataManager.Instance.LoadFromFile());

    static ShotRecorder WatchReplay(GamePilot pilot, float speed, bool takesPictures, int jumpTo = 0)
    {
        if (!StartReplay()) throw new PilotException("The round can't be watched.");
        ShotRecorder watchedShots = ShotRecorder.StartRecording();
        pilot.WaitUntil("the recorded golfer aims", static () =>
            CPlayerManager.CurPlayerInstance() is { IsReplayPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.WaitSeconds(2f);
        if (takesPictures) pilot.TakePicture("watched-aim");
        Engine.Clock.Scale = speed;
        if (jumpTo > 0)
        {
            UIWindowManager.Instance!.InGame!.GetGameUI<UIObserverInfo>()!.OnClickHoleJump(jumpTo);
            // Drops shots seen before the jump, so that the list begins with the hole that was
            // jumped to, as CompareShots expects.
            watchedShots.Shots.Clear();
            pilot.WaitUntil("the other hole is there", () => CEngine.Instance!.m_nRoundingIndex == jumpTo
                && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
            // Skipped holes must still have their scores: a jump to hole 3 needs two records.
            if (Room.ReplayPlayer!.mRoundingRecords.TotalRecordCount != jumpTo - 1)
                throw new PilotException("The holes before aren't counted.");
        }
        if (takesPictures)
        {
            // Pictures are taken only at normal speed and without a jump, as these waits follow
            // the replay from the first shot to the second hole.
            pilot.WaitUntil("the ball flies", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_SHOT }, 60f);
            pilot.WaitSeconds(2f);
            pilot.TakePicture("watched-flight");
            pilot.WaitUntil("the second hole begins", static () =>
                CEngine.Instance!.m_nRoundingIndex == 2 && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 240f);
            pilot.WaitSeconds(1f);
            pilot.TakePicture("watched-second");
        }
        // The arrow on the result is the sign of the end, since OnClickNext is tapped next. The
        // long limit covers three holes at normal speed.
        pilot.WaitUntil("the replay has ended", static () => UIWindowManager.Instance?.HoleResult is { m_ImgArrow.Active: true }, 600f);
        // The scale is global and would otherwise speed up the lobby and the next replay.
        Engine.Clock.Scale = 1f;
        pilot.WaitSeconds(1f);
        if (takesPictures) pilot.TakePicture("watched-card");
        pilot.Tap("OnClickNext");
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        return watchedShots.StopRecording();
    }

    /// <summary>Leaves a replay before its end.</summary>
    static void LeaveReplay(GamePilot pilot)
    {
        StartReplay();
        pilot.WaitUntil("the ball flies", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_SHOT }, 60f);
        pilot.Tap("PauseButton");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("leave");
        pilot.Tap("UIPopUpPauseWindow/OnClickLeave");
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);
    }

    static RoomManager Room => RoomManager.Instance;

    static void CompareShots(string occasion, ShotRecorder recordedShots, ShotRecorder watchedShots, int firstHole)
    {
        var expected = recordedShots.Shots.Where(shot => shot.Hole >= firstHole).ToList();
        // Goes up to the longer list, so missing and surplus shots are found too: with 7 played
        // and 6 seen, the seventh is compared with an empty entry and reported.
        for (int i = 0; i < Math.Max(expected.Count, watchedShots.Shots.Count); i++)
            if (expected.ElementAtOrDefault(i) != watchedShots.Shots.ElementAtOrDefault(i))
                throw new PilotException(
                    $"Shot {i + 1} {occasion}: played {expected.ElementAtOrDefault(i)}, seen {watchedShots.Shots.ElementAtOrDefault(i)}");
    }

    static void TryDamagedFile(GamePilot pilot)
    {
        // The folder holds recordings and companions that end in .last; the recording itself is
        // wanted here.
        string file = Directory.GetFiles(Path.Combine(Engine.AppFolders.Data, "REPLAY_DATA")).First(static file =>
            !file.EndsWith(".last", StringComparison.Ordinal));
        // Removes the companion, so that the damaged file is the one left to load. Delete doesn't
        // mind if it is missing.
        File.Delete(file + ".last");
        byte[] bytes = File.ReadAllBytes(file);
        // XOR with a value other than 0 is certain to change the byte, here the middle one: of
        // 1000 bytes, number 500. The length stays the same, so only a look at the content can
        // reveal the damage.
        bytes[bytes.Length / 2] ^= 0x55;
        File.WriteAllBytes(file, bytes);
        if (StartReplay()) throw new PilotException("A damaged recording is shown.");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("damaged");
        // Refusing the file isn't enough; the player must also still be in the lobby a second
        // later.
        if (!GamePilot.IsInLobby) throw new PilotException("A damaged recording leads out of the lobby.");
    }
}
