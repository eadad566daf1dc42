namespace Plumefrolic;

/// <content>Sparkles around a golfer that appears.</content>
public partial class CPlayerBase
{
    SceneObject? m_pShopAppearEffectA;

    /// <summary>For the lobby only: in a round the arrival has the effect of its own movement.</summary>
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
        if (m_pShopAppearEffectA is { } appears) appears.Active = false;
    }

    /// <summary>
    /// Only one golfer has effects at a time: the one whose turn it is, or the lobby's. One who is out of the picture has none.
    /// </summary>
    bool IsSeenAlone =>
        IsShow() && ReferenceEquals(this, (CPlayerBase?)CPlayerManager.CurPlayerInstance() ?? CPlayerManager.PlayerOutGameInstance());

    /// <summary>
    /// Begins what surrounds the movement that the golfer is in. One who was hidden when it began begins it when he is seen.
    /// </summary>
    public void SurroundMovement()
    {
        if (IsSeenAlone) EffectTriggerAnimation.Instance?.PlayAnimationEffect(m_eLastPlayedAnimation, mCharType);
    }

    public void PlayEffect(PLAYERANIMATION ani)
    {
        if (ani == PLAYERANIMATION.PA_LOBBY_CHARACTER_APPEAR && m_pShopAppearEffectA is { } appears && UIWindowManager.Instance?.CurrentMenu
            is eMENU_MODE.CHARACTER or eMENU_MODE.FITTINGROOM_CHARACTER or eMENU_MODE.PRIDE or eMENU_MODE.DEFAULT)
        {
            appears.Active = false; // begins anew
            appears.Transform.Position = Transform.Position;
            appears.Active = true;
        }
    }
}
