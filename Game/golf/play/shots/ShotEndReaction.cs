using System.Numerics;

namespace Plumefrolic;

/// <summary>Sometimes shows the golfer after the ball has stopped.</summary>
static class ShotEndReaction
{
    /// <summary>
    /// If a shot reaches the green, except from the tee, the golfer is only shown if the ball lies this close to the cup, as a fraction of
    /// the shot's length.
    /// </summary>
    const float MaxCupDistanceFraction = 0.02f;

    const float MaxTurnDistance = 11f;

    /// <summary>Objects this close to the left or right edge don't count as visible.</summary>
    const float PictureEdge = 0.05f;

    /// <summary>Whether the golfer is shown after this shot.</summary>
    public static bool IsShownFor(CPlayer golfer, ShotResult shot) =>
        shot.RandomPercent < GameEngine.m_fLookCharacterShotEndDirectionPercent
        && !shot.IsPutting && !shot.IsHoleIn && !golfer.m_bMirrorState && golfer.Swing.m_eShotDirection != SHOTDIRECTION.SD_LOOKCHARACTER
        && (shot.IsTeeShot || !shot.IsOnGreen || shot.EndDistanceToCup < golfer.GetHitDist() * MaxCupDistanceFraction)
        && golfer.HasAnimation(ChooseGesture(golfer.m_eClubGroup, shot));

    /// <summary>Seconds after the ball's rest until its position is announced, because the golfer is shown first.</summary>
    public static float GetTextDelay(CPlayer golfer, ShotResult shot) =>
        IsShownFor(golfer, shot) ? CPlayer.BallRestTime + GameEngine.m_fLookCharacterShotEndDirectionTextTime : 0f;

    public static void Show(CPlayer golfer, ShotResult shot)
    {
        CameraDirection.Instance?.EndCameraDirection();
        golfer.PlayDirectingAnimation(ChooseGesture(golfer.m_eClubGroup, shot), crossFade: false);
        RoundCamera.StartCeremony(CAMERA_CEREMONY.CEREMONY_SHOTEND);
    }

    /// <summary>
    /// Turns a camera near the ball towards the cup if the cup isn't visible. A camera farther away, or one that shows the golfer or would
    /// pass behind it, stays until the next shot.
    /// </summary>
    public static void TurnToNextShot(ShotResult shot)
    {
        CameraManager cameraManager = RoundCamera;
        if (cameraManager.IsShowingGolfer || shot.IsLost || shot.EndTerrain == eTERRAIN_TYPE.GREEN
            || CUtil.GetDistXZ(cameraManager.m_sCurPos, shot.Stop) > MaxTurnDistance
            || shot.DistanceMoved < GolferView.MaxDistance || IsCupVisible(cameraManager)) return;
        CameraDirection.Instance?.EndCameraDirection();
        cameraManager.ChangeState(nameof(ShotEndCamera));
    }

    static bool IsCupVisible(CameraManager cameraManager)
    {
        Vector3 cup = Terrain.GetHolePos();
        return Vector3.Dot((cup - cameraManager.m_sCurPos) with { Y = 0f }, cameraManager.m_sCurLookVector) > 0f
            && cameraManager.MainCamera?.WorldToViewport(cup).X is > PictureEdge and < 1f - PictureEdge;
    }

    static PLAYERANIMATION ChooseGesture(eCLUB_GROUP club, ShotResult shot)
    {
        bool good = shot.EndTerrain is eTERRAIN_TYPE.FAIRWAY or eTERRAIN_TYPE.EDGE or eTERRAIN_TYPE.GREEN;
        if (club > eCLUB_GROUP.CG_WOODS)
            return good ? PLAYERANIMATION.PA_IRON_FINISH01_CUTIN02_GOOD : PLAYERANIMATION.PA_IRON_FINISH01_CUTIN02_BAD;
        return good && shot.ImpactZone != eIMPACT_ZONE.MISS ? PLAYERANIMATION.PA_DRIVER_FINISH01_CUTIN02_GOOD
            : PLAYERANIMATION.PA_DRIVER_FINISH01_CUTIN02_BAD;
    }
}
