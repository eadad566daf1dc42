namespace Plumefrolic;

/// <summary>
/// The visibility of a golfer who waits for a turn. The golfer is shown at its ball if the player's own golfer, or a partner, is near but
/// not too near.
/// </summary>
public sealed class Bystander(CPlayer golfer)
{
    const float Faint = 0.4f;

    /// <summary>Seconds in which a golfer beside the player's own fades after its stroke, about as long as its ball is visible.</summary>
    const float FadeOutSeconds = 2f;

    internal OtherCharacterAppearData appearance = OtherCharacterAppearData.Usual;

    /// <summary>The opacity that the golfer is fading to.</summary>
    internal float nearbyOpacity;

    /// <summary>Applies the player's options for a new hole. In a play-off, the other golfers are hidden.</summary>
    internal void SetGameOption()
    {
        appearance = Room.IsMatchRule && Terrain.IsExtraHole() ? OtherCharacterAppearData.Alone
            : Options.CurrentOtherCharacterAppearOption ?? OtherCharacterAppearData.Usual;
        golfer.m_sPlayerShadowObject?.SetType(Options.PlayerShadowType);
    }

    /// <summary>On the green, other golfers are hidden, because they would distract the player.</summary>
    internal float OpacityNearby()
    {
        if (golfer.m_bMyPlayer || golfer.PlayerState is not (PLAYERSTATE.PS_AIM or PLAYERSTATE.PS_REPLAYSWING)
            || golfer.m_eBallTerrainType == eTERRAIN_TYPE.GREEN) return 0f;
        CPlayer? own = CPlayerManager.MyPlayerInstance();
        CPlayer? seen = golfer.Party is null ? own : CPlayerManager.CurPlayerInstance(); // parties watch each other's strokes
        if (seen is not { m_bMain: true } || own?.IsHoleOut() != false) return 0f;
        float away = CUtil.GetDistXZ(golfer.Transform.Position, seen.Transform.Position);
        if (away <= appearance.showMinDistance || away >= appearance.showMaxDistance) return 0f;
        return away < appearance.showAlphaDistance || CPlayerManager.IsAnyoneBeside(golfer, appearance.showAlphaDistance) ? Faint : 1f;
    }

    internal void ShowNearby(float opacity)
    {
        bool leaves = opacity == 0f && golfer.PlayerState == PLAYERSTATE.PS_SHOT;
        if (opacity == nearbyOpacity && (leaves || golfer.m_bShow == opacity > 0f)) return;
        nearbyOpacity = opacity;
        if (opacity > 0f && !golfer.m_bShow)
        {
            golfer.ShowPlayerObject(true);
            golfer.FadeTo(0f, 0f);
        }
        if (leaves) golfer.FadeTo(0f, FadeOutSeconds);
        else if (opacity > 0f) golfer.FadeTo(opacity, CPlayer.FadeSeconds);
        else golfer.ShowPlayerObject(false);
    }
}
