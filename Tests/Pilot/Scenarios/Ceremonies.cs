using System.Numerics;
using Engine;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Finishes the hole with every score from the hole in one to the double bogey, to see how each is celebrated.</summary>
sealed class Ceremonies : Scenario
{
    const int MaxStrokes = 6;
    const int RareScoreCount = 3;
    const float AngleBesideGreen = 30f;

    public override string Name => "ceremonies";

    public override string Summary => "the golfer's joy and grief by score; best with --film";

    public override string Run(GamePilot pilot)
    {
        var clock = new AdjustableClock();
        TimeProvider deviceClock = Clock.Device;
        Clock.Device = clock;
        try
        {
            return PlayAllScores(pilot, clock);
        }
        finally
        {
            Clock.Device = deviceClock;
        }
    }

    static string PlayAllScores(GamePilot pilot, AdjustableClock clock)
    {
        pilot.EnterLobby();
        PlacedShot.StartRound(pilot);
        PlayGivenPutt(pilot);
        for (int strokes = 1; strokes <= MaxStrokes; strokes++)
        {
            clock.Offset += TimeSpan.FromMinutes(1); // photos are named by the second, and the pilot plays several rounds in one
            PlacedShot.StartRound(pilot);
            if (strokes == 1) ShowHoleInOne(pilot);
            for (int wastedStroke = 1; wastedStroke < strokes; wastedStroke++)
            {
                PlacedShot.PlaceBall(60f);
                Target.Instance!.RotateTarget(AngleBesideGreen); // shots at the flag would sometimes go in
                PlacedShot.Strike(pilot);
            }
            PlacedShot.PlaceBall(2f);
            pilot.Print($"{strokes} strokes");
            PlacedShot.Strike(pilot);
            pilot.WaitSeconds(6f);
        }
        return $"{MaxStrokes} scores, {CountPhotos(pilot)} photos";
    }

    /// <summary>Beside the cup nobody has to aim. The ball of a real stroke is put there, so that two strokes are counted.</summary>
    static void PlayGivenPutt(GamePilot pilot)
    {
        PlacedShot.PlaceBall(60f);
        Target.Instance!.RotateTarget(AngleBesideGreen);
        PlacedShot.Strike(pilot);
        pilot.Print("a given putt");
        Vector3 ballPosition = CTerrain.Instance.GetTerrainHeightPosition(CTerrain.Instance.GetHolePos() + Vector3.UnitX * 0.27f)
            + Vector3.UnitY * CConst.BALL_RADIUS;
        RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.GetLastShotRecord()!.CurBallPos = ballPosition;
        PlacedShot.Golfer.NextShot();
        pilot.WaitSilently("the ball drops", static () => PlacedShot.Golfer.PlayerState == PLAYERSTATE.PS_HOLEIN);
        pilot.WaitSeconds(3f);
    }

    /// <summary>Chips can't be holed on demand, so this only shows what happens at the cup.</summary>
    static void ShowHoleInOne(GamePilot pilot)
    {
        PlacedShot.PlaceBall(26f);
        pilot.Print("hole in one");
        (CSceneMgr.Instance.CurrentScene as SceneMainGame)!.StartImpactHoleInSuccess();
        pilot.WaitSeconds(3f);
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
        return photos == RareScoreCount ? photos
            : throw new PilotException($"The album has {photos} photos of {RareScoreCount} rare scores.");
    }
}
