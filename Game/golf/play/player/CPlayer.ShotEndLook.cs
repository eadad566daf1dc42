namespace Plumefrolic;

/// <content>Now and then the golfer is seen once the ball rests, while the next shot is prepared: it costs no time.</content>
public sealed partial class CPlayer
{
    /// <summary>A ball on the green deserves the look itself, unless it came to rest within this share of the shot from the cup.</summary>
    const float CloseShare = 0.02f;

    /// <summary>A ball in the water or out of bounds is played again from elsewhere.</summary>
    bool IsNextShotFromHere => !CTerrain.IsOBTerrainType(m_eShotResultNextTerrainType) && !CTerrain.IsWaterTerrainType(m_eShotResultNextTerrainType);

    bool IsLookedAtEnd()
    {
        if (m_bShotResultIsPutting || m_bMirrorState || m_eShotDirection == SHOTDIRECTION.SD_LOOKCHARACTER) return false;
        if (!m_bIsTShot && m_bShotResultIsOnGreen && m_fShotResultRemainDistXZ >= GetHitDist() * CloseShare) return false;
        return RandomSource.Shared.Range(0, 100) < Engine.m_fLookCharacterShotEndDirectionPercent && HasAnimation(ChooseEndGesture());
    }

    PLAYERANIMATION ChooseEndGesture()
    {
        bool good = m_eShotResultNextTerrainType is eTERRAIN_TYPE.FAIRWAY or eTERRAIN_TYPE.EDGE or eTERRAIN_TYPE.GREEN;
        if (m_eClubGroup > eCLUB_GROUP.CG_WOODS)
            return good ? PLAYERANIMATION.PA_IRON_FINISH01_CUTIN02_GOOD : PLAYERANIMATION.PA_IRON_FINISH01_CUTIN02_BAD;
        return good && m_eShotResultImpactZone != eIMPACT_ZONE.MISS
            ? PLAYERANIMATION.PA_DRIVER_FINISH01_CUTIN02_GOOD
            : PLAYERANIMATION.PA_DRIVER_FINISH01_CUTIN02_BAD;
    }

    void LookAtGolfer()
    {
        Hud?.GetGameUI<UIIngameShow>()?.HideAllResultUI();
        PlayDirectingAnimation(ChooseEndGesture(), crossFade: false);
        CameraManager.Instance.StartCeremony(CAMERA_CEREMONY.CEREMONY_SHOTEND);
    }
}
