namespace Plumefrolic;

/// <content>Tuning values for all parts of a round, in one place. The root object's template can change them.</content>
public sealed partial class CEngine
{
    public bool m_bUsePlayerAction = true;
    public bool m_bUsePlayerCrushAction = true;
    public bool m_bUsePlayerVoice = true;

    /// <summary>Shows the golfer D05 wherever D02 plays, and D06 for D03.</summary>
    public bool m_bUseD05;
    public bool m_bUseD06;
    public float m_fCharTransAlpha = 0.3f;
    public PlayerLighting m_PlayerLighting = new();

    /// <summary>
    /// The distance from the ball to the caddie in metres, and the caddie's angle around the ball in degrees, measured from behind it.
    /// </summary>
    public float m_fPetDistTest = 1.3f;
    public float m_fPetAngleTest = 118f;
    public float m_fUpSwingAniSpeed = 1f;

    /// <summary>Whether good swings leave specially drawn arcs; otherwise a fan follows the club.</summary>
    public bool m_bUseNewSwingTrail = true;
    public float m_fDownSwingAniSpeed = 1f;

    /// <summary>1 freezes the world while the gauge runs if frames take long.</summary>
    public int m_nDrawingTypeOnGauge = 1;

    // Aim and greens
    public float m_fMinTargetDist = 3f;
    public float m_fMaxPutterDist = 45f;
    public float m_fGreenHeightScale = 1f;
    public float m_fPuttHeightScale = 10f;

    /// <summary>Whether the path of an aimed shot is visible without any aids. Special skills always show it.</summary>
    public bool m_bShowSimulationTrail = true;

    /// <summary>Whether the screen shows how close to the target a perfect shot lands.</summary>
    public bool m_bShowTargetRadius = true;
    public bool m_bWindAtSimulation = true;
    public bool m_bObjectCollisionAtSimulation = true;

    // Gauge
    public float m_fCurveGaugeSpeedTest = 5f;
    public float m_fGaugeSlopeEffect = 0.05f;
    public float m_fShotUIOffTime = 0.7f;

    /// <summary>Simulates a slow connection for testers, in milliseconds; -1 shows the measured value.</summary>
    public int m_nPingTest = -1;

    /// <summary>Shows the connection's delay beside the golfer's name.</summary>
    public bool m_bPingShow;

    // Portals
    public float m_fPortalOutSpeedMin = 0.022f;
    public float m_fPortalOutSpeedMax = 0.0221f;

    // The cup's edge
    public bool m_bUseHoleEdgePhysics = true;
    public float m_fHoleOuterEdgeAngleTest = 70f;
    public float m_fHoleOuterEdgeGravityEffectTest = 10f;
    public float m_fHoleOuterEdgeGravityPivotTest = 1f;
    public float m_fHoleOuterEdgeGravityChangeTest = 0.01f;
    public float m_fHoleOuterEdgeGravityMaxSpeedTest = 6f;
    public float m_fHoleEdgeStopHoleInPivot;
    public float m_fHoleEdgeStopTime = 0.5f;
    public float m_fHoleEdgeStopAccEffect = 3f;
    public float m_fHoleEdgeStopHoleInAccEffect = 0.1f;

    // Length of putts that are given, in metres
    public float m_fShortAutoPuttDist = 0.2f;
    public float m_fLongAutoPuttDist = 0.3f;

    // How often an automatic golfer corrects its aim: putts, shots that should be holed, and all others
    public int m_nAutoPuttMaxSimulationCount = 10;
    public int m_nAutoChipShotMaxSimulationCount = 10;
    public int m_nAutoExtraHoleShotMaxSimulationCount = 10;

    // Probabilities of special camera scenes, in percent. The first one delays the shot by a second, so it must stay rare
    public float m_fPerfectShotDirectionPercent = 15f;
    public float m_fLookCharacterShotDirectionPercent = 15f;
    public float m_fLookCharacterShotEndDirectionPercent = 10f;
    public float m_fLookCharacterShotEndDirectionTextTime = 2f;
    public float m_fPuttIntroPercent = 30f;

    // The golfer's inset picture during long putts
    public float m_fSplitPercent = 50f;
    public float m_fSplitSpring = 0.1f;
    public float m_fSplitTime = 2.5f;
    public float m_fSplitLookOff = 4f;

    /// <summary>The camera position beside the ball's path for every shot, for tests; -1 for the normal choice.</summary>
    public int m_nBallDropCameraSelect = -1;

    // Skipping a flight
    public float m_fShotSkipStartTime = 1f;
    public float m_fShotSkipPlayTime = 2f;
    public float m_fShotSkipCameraDist = 10f;
    public float m_fShotSkipCameraHeight = 5f;

    public float m_fTwoTouchSpeed = 0.001f;
    public float m_fBunkerEffectMaxDistTest = 60f;
    public float m_fBounceObjectTest = 0.9f;

    /// <summary>For filming: 0 shows everything, 1 hides what a film doesn't want, 2 all.</summary>
    public int m_nTestUIRemoveForMovie;

    /// <summary>Tints of ground and fog, by the hole's weather.</summary>
    public Color[] m_sTerrainColor = [Color.White, new(0.6f, 0.6f, 0.6f), new(0.8f, 0.7f, 0.7f), new(0.7f, 0.7f, 0.7f)];
    public Color[] m_sFogColor = [Color.White, new(0.6f, 0.6f, 0.6f), new(0.8f, 0.7f, 0.7f), new(0.7f, 0.7f, 0.7f)];
}
