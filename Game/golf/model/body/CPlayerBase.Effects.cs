namespace Plumefrolic;

/// <content>Sparkles around a golfer that appears.</content>
public partial class CPlayerBase
{
    SceneObject? m_pShopAppearEffectA;
    SceneObject? m_pAppearEffect;
    SceneObject? m_pTeeOffAppearEffect;

    public void LoadEffect(bool ingameanimator)
    {
        UnloadEffect();
        if (!ingameanimator) m_pShopAppearEffectA = MakeEffect($"EFF_Ch_ShopAppear/EFF_{mCharType}_ShopAppear_A", Transform.Parent);
        else if (mCharType == eCHAR_TYPE.D04) m_pAppearEffect = MakeEffect("EFF_D04_APPEAR_01", m_sPlayerObject?.Transform);
        else if (mCharType == eCHAR_TYPE.D06) m_pTeeOffAppearEffect = MakeEffect("EFF_D06_TEEOFF_APPEAR_01", m_sPlayerObject?.Transform);
    }

    static SceneObject? MakeEffect(string name, Transform? parent)
    {
        SceneObject? effect = CUtil.Instanciate(parent, PathData.EFFECT_PREFAB_PATH + name);
        if (effect is not null) effect.Active = false;
        return effect;
    }

    public void UnloadEffect()
    {
        m_pShopAppearEffectA?.Destroy();
        m_pAppearEffect?.Destroy();
        m_pTeeOffAppearEffect?.Destroy();
        m_pShopAppearEffectA = m_pAppearEffect = m_pTeeOffAppearEffect = null;
    }

    void HideEffects()
    {
        foreach (SceneObject? effect in (ReadOnlySpan<SceneObject?>)[m_pShopAppearEffectA, m_pAppearEffect, m_pTeeOffAppearEffect])
            if (effect is not null) effect.Active = false;
    }

    /// <summary>Only one golfer has effects at a time: the one whose turn it is, or the lobby's.</summary>
    bool IsSeenAlone => ReferenceEquals(this, (CPlayerBase?)CPlayerManager.CurPlayerInstance() ?? CPlayerManager.PlayerOutGameInstance());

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
