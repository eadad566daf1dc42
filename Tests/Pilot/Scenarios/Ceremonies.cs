using System.Numerics;
using Engine;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Finishes the hole with every score from the hole in one to the double bogey, to see how each is celebrated.</summary>
sealed class Ceremonies : Scenario
{
    const int MaxStrokes = 6;
    const int PhotoCount = 3;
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
        foreach (int strokes in (int[])[2, 3, 4]) PlayGivenPutt(pilot, clock, strokes);
        for (int strokes = 1; strokes <= MaxStrokes; strokes++)
        {
            StartRound(pilot, clock);
            if (strokes == 1) ShowHoleInOne(pilot);
            WasteStrokes(pilot, strokes - 1);
            PlacedShot.PlaceBall(2f);
            pilot.Print($"{strokes} strokes");
            PlacedShot.Strike(pilot);
            pilot.WaitSeconds(6f);
        }
        return $"{MaxStrokes} scores, {CountPhotos(pilot)} photos";
    }

    static void StartRound(GamePilot pilot, AdjustableClock clock)
    {
        clock.Offset += TimeSpan.FromMinutes(1); // photos are named by the second, and the pilot plays several rounds in one
        PlacedShot.StartRound(pilot);
    }

    static void WasteStrokes(GamePilot pilot, int count)
    {
        for (int i = 0; i < count; i++)
        {
            PlacedShot.PlaceBall(60f);
            Target.Instance!.RotateTarget(AngleBesideGreen); // shots at the flag would sometimes go in
            PlacedShot.Strike(pilot);
        }
    }

    /// <summary>Beside the cup nobody has to aim. The ball of a real stroke is put there, so that all strokes are counted.</summary>
    static void PlayGivenPutt(GamePilot pilot, AdjustableClock clock, int strokes)
    {
        StartRound(pilot, clock);
        WasteStrokes(pilot, strokes - 1);
        pilot.Print($"a given putt after {strokes - 1} strokes");
        Vector3 ballPosition = CTerrain.Instance.GetTerrainHeightPosition(CTerrain.Instance.GetHolePos() + Vector3.UnitX * 0.27f)
            + Vector3.UnitY * CConst.BALL_RADIUS;
        RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.GetLastShotRecord()!.CurBallPos = ballPosition;
        PlacedShot.Golfer.NextShot();
        pilot.WaitSilently("the ball drops", static () => PlacedShot.Golfer.PlayerState == PLAYERSTATE.PS_HOLEIN);
        pilot.WaitSeconds(6f);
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
    /// The hole in one and both eagles are photographed, whether the putt was given or not, but no lower score. Without a window, there
    /// are no photos.
    /// </summary>
    static int CountPhotos(GamePilot pilot)
    {
        if (!pilot.HasWindow) return 0;
        int photos = Directory.GetFiles(pilot.DataFolder, "PHOTO_*.JPG", SearchOption.AllDirectories).Length / 2;
        return photos == PhotoCount ? photos
            : throw new PilotException($"The album has {photos} photos of {PhotoCount} good scores.");
    }
}
