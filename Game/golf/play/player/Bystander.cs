namespace Plumefrolic;

/// <summary>
/// How much is seen of a golfer that waits for its turn at its ball: it stands there if the own one is near, but not in its way; if a
/// partner is, too.
/// </summary>
public sealed class Bystander(CPlayer golfer)
{
    static CTerrain Terrain => CTerrain.Instance;

    const float Faint = 0.4f;

    /// <summary>A golfer that has struck beside the own one goes as slowly as its ball gets out of sight.</summary>
    const float FarewellSeconds = 2f;

    internal OtherCharacterAppearData appearance = OtherCharacterAppearData.Usual;

    /// <summary>What the golfer is fading to.</summary>
    internal float nearbyOpacity;

    /// <summary>Takes the player's options for the hole that begins. Where one stroke decides, nobody else is there.</summary>
    internal void SetGameOption()
    {
        appearance = Room.IsMatchRule && Terrain.IsExtraHole() ? OtherCharacterAppearData.Alone
            : Options.CurrentOtherCharacterAppearOption ?? OtherCharacterAppearData.Usual;
        golfer.m_sPlayerShadowObject?.SetType(Options.PlayerShadowType);
    }

    /// <summary>On the green nobody else distracts.</summary>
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
        if (leaves) golfer.FadeTo(0f, FarewellSeconds);
        else if (opacity > 0f) golfer.FadeTo(opacity, CPlayer.FadeSeconds);
        else golfer.ShowPlayerObject(false);
    }
}
