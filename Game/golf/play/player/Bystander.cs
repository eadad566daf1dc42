namespace Plumefrolic;

/// <summary>
/// The visibility of a golfer who waits for a turn. The golfer is shown at its ball if the player's own golfer, or a partner, is near but
/// not too near.
/// </summary>
public sealed class Bystander(CPlayer golfer)
{
    const float FaintOpacity = 0.4f;

    /// <summary>Seconds in which a golfer beside the player's own fades after its stroke, about as long as its ball is visible.</summary>
    const float FadeOutSeconds = 2f;

    internal OtherCharacterAppearData appearance = OtherCharacterAppearData.Default;

    /// <summary>The opacity that the golfer is fading to.</summary>
    internal float nearbyOpacity;

    /// <summary>Applies the player's options for a new hole. In a play-off, the other golfers are hidden.</summary>
    internal void SetGameOption()
    {
        appearance = Room.IsMatchRule && Terrain.IsExtraHole() ? OtherCharacterAppearData.HideAll
            : Options.CurrentOtherCharacterAppearOption ?? OtherCharacterAppearData.Default;
        golfer.m_sPlayerShadowObject?.SetType(Options.PlayerShadowType);
    }

    /// <summary>On the green, other golfers are hidden, because they would distract the player.</summary>
    internal float GetNearbyOpacity()
    {
        if (golfer.m_bMyPlayer || golfer.PlayerState is not (PLAYERSTATE.PS_AIM or PLAYERSTATE.PS_REPLAYSWING)
            || golfer.m_eBallTerrainType == eTERRAIN_TYPE.GREEN) return 0f;
        CPlayer? ownGolfer = CPlayerManager.MyPlayerInstance();
        CPlayer? nearbyGolfer = golfer.Party is null ? ownGolfer : CPlayerManager.CurPlayerInstance(); // parties watch each other's strokes
        if (nearbyGolfer is not { m_bMain: true } || ownGolfer?.IsHoleOut() != false) return 0f;
        float distance = CUtil.GetDistXZ(golfer.Transform.Position, nearbyGolfer.Transform.Position);
        if (distance <= appearance.showMinDistance || distance >= appearance.showMaxDistance) return 0f;
        return distance < appearance.showAlphaDistance || CPlayerManager.IsAnyoneNear(golfer, appearance.showAlphaDistance) ? FaintOpacity
            : 1f;
    }

    internal void ApplyNearbyOpacity(float opacity)
    {
        bool isLeaving = opacity == 0f && golfer.PlayerState == PLAYERSTATE.PS_SHOT;
        if (opacity == nearbyOpacity && (isLeaving || golfer.m_bShow == opacity > 0f)) return;
        nearbyOpacity = opacity;
        if (opacity > 0f && !golfer.m_bShow)
        {
            golfer.ShowPlayerObject(true);
            golfer.FadeTo(0f, 0f);
        }
        if (isLeaving) golfer.FadeTo(0f, FadeOutSeconds);
        else if (opacity > 0f) golfer.FadeTo(opacity, CPlayer.FadeSeconds);
        else golfer.ShowPlayerObject(false);
    }
}
