namespace Plumefrolic;

/// <summary>Now and then the golfer is seen once the ball rests, while the next shot is prepared: it costs no time.</summary>
static class ShotEndLook
{
    /// <summary>A ball on the green deserves the look itself, unless it came to rest within this share of the shot from the cup.</summary>
    const float CloseShare = 0.02f;

    /// <returns>Whether the golfer is looked at.</returns>
    public static bool TryShow(CPlayer golfer, ShotResult shot)
    {
        if (shot.IsPutting || golfer.m_bMirrorState || golfer.m_eShotDirection == SHOTDIRECTION.SD_LOOKCHARACTER) return false;
        if (!shot.IsTeeShot && shot.IsOnGreen && shot.Left >= golfer.GetHitDist() * CloseShare) return false;
        PLAYERANIMATION gesture = ChooseGesture(golfer.m_eClubGroup, shot);
        if (RandomSource.Shared.Range(0, 100) >= CEngine.Instance!.m_fLookCharacterShotEndDirectionPercent || !golfer.HasAnimation(gesture)) return false;
        UIWindowManager.Instance?.InGame?.GetGameUI<UIIngameShow>()?.HideAllResultUI();
        golfer.PlayDirectingAnimation(gesture, crossFade: false);
        CameraManager.Instance.StartCeremony(CAMERA_CEREMONY.CEREMONY_SHOTEND);
        return true;
    }

    static PLAYERANIMATION ChooseGesture(eCLUB_GROUP club, ShotResult shot)
    {
        bool good = shot.To is eTERRAIN_TYPE.FAIRWAY or eTERRAIN_TYPE.EDGE or eTERRAIN_TYPE.GREEN;
        if (club > eCLUB_GROUP.CG_WOODS) return good ? PLAYERANIMATION.PA_IRON_FINISH01_CUTIN02_GOOD : PLAYERANIMATION.PA_IRON_FINISH01_CUTIN02_BAD;
        return good && shot.Zone != eIMPACT_ZONE.MISS ? PLAYERANIMATION.PA_DRIVER_FINISH01_CUTIN02_GOOD : PLAYERANIMATION.PA_DRIVER_FINISH01_CUTIN02_BAD;
    }
}
