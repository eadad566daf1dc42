using System.Numerics;
using Engine;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Finishes the hole with every score from the hole in one to the double bogey, to see how each is celebrated.</summary>
sealed class Ceremonies : Scenario
{
    const int MaxStrokes = 6;
    const int RareScores = 3;
    const float BesideTheGreen = 30f;

    public override string Name => "ceremonies";

    public override string Summary => "the golfer's joy and grief by score; best with --film";

    public override string Fly(GamePilot pilot)
    {
        var clock = new LeapingClock();
        TimeProvider device = Clock.Device;
        Clock.Device = clock;
        try
        {
            return HoleOut(pilot, clock);
        }
        finally
        {
            Clock.Device = device;
        }
    }

    static string HoleOut(GamePilot pilot, LeapingClock clock)
    {
        pilot.EnterLobby();
        PlacedShot.StartRound(pilot);
        TapIn(pilot);
        for (int strokes = 1; strokes <= MaxStrokes; strokes++)
        {
            clock.Leap += TimeSpan.FromMinutes(1); // photos are named by the second, and the pilot plays several rounds in one
            PlacedShot.StartRound(pilot);
            if (strokes == 1) HoleOutFromAfar(pilot);
            for (int wasted = 1; wasted < strokes; wasted++)
            {
                PlacedShot.Lay(60f);
                Target.Instance!.RotateTarget(BesideTheGreen); // shots at the flag would sometimes go in
                PlacedShot.Strike(pilot);
            }
            PlacedShot.Lay(2f);
            pilot.Say($"{strokes} strokes");
            PlacedShot.Strike(pilot);
            pilot.Seconds(6f);
        }
        return $"{MaxStrokes} scores, {CountPhotos(pilot)} photos";
    }

    /// <summary>Beside the cup nobody has to aim. The ball of a real stroke is put there, so that two strokes are counted.</summary>
    static void TapIn(GamePilot pilot)
    {
        PlacedShot.Lay(60f);
        Target.Instance!.RotateTarget(BesideTheGreen);
        PlacedShot.Strike(pilot);
        pilot.Say("a given putt");
        Vector3 lie = CTerrain.Instance.GetTerrainHeightPosition(CTerrain.Instance.GetHolePos() + Vector3.UnitX * 0.27f)
            + Vector3.UnitY * CConst.BALL_RADIUS;
        RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.GetLastShotRecord()!.CurBallPos = lie;
        PlacedShot.Golfer.NextShot();
        pilot.Wait("the ball drops", static () => PlacedShot.Golfer.PlayerState == PLAYERSTATE.PS_HOLEIN);
        pilot.Seconds(3f);
    }

    /// <summary>Chips can't be holed on demand, so this only shows what happens at the cup.</summary>
    static void HoleOutFromAfar(GamePilot pilot)
    {
        PlacedShot.Lay(26f);
        pilot.Say("hole in one");
        (CSceneMgr.Instance.CurrentScene as SceneMainGame)!.StartImpactHoleInSuccess();
        pilot.Seconds(3f);
        Q4.CameraManager.Instance.EndCeremony();
    }

    /// <summary>
    /// The hole in one and both eagles are photographed, one of them a given putt, but no lower score. Without a window, there are no
    /// photos.
    /// </summary>
    static int CountPhotos(GamePilot pilot)
    {
        if (!pilot.HasWindow) return 0;
        int photos = Directory.GetFiles(pilot.DataFolder, "PHOTO_*.JPG", SearchOption.AllDirectories).Length / 2;
        return photos == RareScores ? photos : throw new PilotFault($"The album has {photos} photos of {RareScores} rare scores.");
    }
}
