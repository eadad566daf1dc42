/*
 * Plays all holes of a round with two fixed seeds and passes only if the CameraMonitor has
 * gathered no faults.
 */
using Engine;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

public class RoundCameraTests
{
    [Theory]
    [InlineData(7), InlineData(24)]
    public void The_camera_shows_every_shot_of_a_round(ulong seed)
    {
        using var pilot = new GamePilot(new PilotOptions { Seed = seed }, static _ => { });
        pilot.EnterLobby();
        pilot.TeeOff();
        pilot.WaitUntil("the round begins", static () => CEngine.Instance!.IsInGameState());
        // Added once the round runs but before its first hole, so that one monitor watches all of
        // the holes.
        var owner = new SceneObject("CameraMonitor");
        DontDestroyOnLoadManager.DontDestroyOnLoad(owner);
        CameraMonitor cameraMonitor = owner.Add<CameraMonitor>();
        for (int hole = 1; hole <= CTerrain.Instance.mCurStage.HoleCount; hole++) ScriptedGolfer.PlayHole(pilot, hole);
        Assert.Empty(cameraMonitor.Faults);
    }
}
