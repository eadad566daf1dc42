namespace Plumefrolic;

/// <content>Sparkles around a golfer that appears.</content>
public partial class CPlayerBase
{
    SceneObject? m_pShopAppearEffectA;

    /// <summary>Only for the lobby: in a round, the arrival animation has its own effect.</summary>
    void LoadEffect(bool ingameanimator)
    {
        UnloadEffect();
        if (ingameanimator) return;
        m_pShopAppearEffectA =
            CUtil.Instanciate(Transform.Parent, PathData.EFFECT_PREFAB_PATH + $"EFF_Ch_ShopAppear/EFF_{mCharType}_ShopAppear_A");
        HideEffects();
    }

    void UnloadEffect()
    {
        m_pShopAppearEffectA?.Destroy();
        m_pShopAppearEffectA = null;
    }

    void HideEffects()
    {
        if (m_pShopAppearEffectA is { } effect) effect.Active = false;
    }

    /// <summary>
    /// Whether the golfer has effects. Only one at a time does: the one whose turn it is, or the lobby's, and only while visible.
    /// </summary>
    bool ShowsMovementEffects =>
        IsShow() && ReferenceEquals(this, (CPlayerBase?)CPlayerManager.CurPlayerInstance() ?? CPlayerManager.PlayerOutGameInstance());

    /// <summary>
    /// Starts the effects of the current animation. A golfer who was hidden when it began gets them when he becomes visible.
    /// </summary>
    public void StartMovementEffects()
    {
        if (ShowsMovementEffects) EffectTriggerAnimation.Instance?.PlayAnimationEffect(m_eLastPlayedAnimation, mCharType);
    }

    public void PlayEffect(PLAYERANIMATION ani)
    {
        if (ani == PLAYERANIMATION.PA_LOBBY_CHARACTER_APPEAR && m_pShopAppearEffectA is { } effect && UIWindowManager.Instance?.CurrentMenu
            is eMENU_MODE.CHARACTER or eMENU_MODE.FITTINGROOM_CHARACTER or eMENU_MODE.PRIDE or eMENU_MODE.DEFAULT)
        {
            effect.Active = false; // restart it
            effect.Transform.Position = Transform.Position;
            effect.Active = true;
        }
    }
}
