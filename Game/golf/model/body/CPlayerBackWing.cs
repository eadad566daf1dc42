namespace Plumefrolic;

/// <summary>Wings on a golfer's back. They stay folded until the golfer stands still, and then spread.</summary>
public sealed class CPlayerBackWing : Component
{
    const float CrossFade = 0.1f;
    const string ControllerPath = PathData.CHARACTER_COMMON_PATH + "BackWing_Animator";

    static readonly string[] m_sAnimationName = Enum.GetNames<PLAYERBACKWINGANIMATION>()[..(int)PLAYERBACKWINGANIMATION.COUNT];

    Animator? m_sAnimator;

    /// <summary>Particles from the wings, which stay behind when the golfer moves on.</summary>
    SceneObject? m_sWorldEffect;

    protected override void OnCreated()
    {
        m_sAnimator = Object.Get<Animator>();
        if (m_sAnimator is null) return;
        if (ResourceLoader.Load<AnimatorController>(ControllerPath) is { } controller) m_sAnimator.Controller = controller;
        Show(false);
    }

    protected override void OnDisabled() => HideWorldEffect();

    protected override void OnDestroyed()
    {
        if (m_sWorldEffect != null) m_sWorldEffect.Destroy();
    }

    public static string GetAnimationName(PLAYERBACKWINGANIMATION ani) =>
        ani < PLAYERBACKWINGANIMATION.COUNT ? m_sAnimationName[(int)ani] : "";

    public bool IsShow() => Object.ActiveInScene;

    public void Show(bool show) => Object.Active = show;

    public bool PlayAnimation(PLAYERBACKWINGANIMATION ani, bool crossfade)
    {
        if (m_sAnimator is null) return false;
        HideWorldEffect();
        if (ani == PLAYERBACKWINGANIMATION.APPEAR) ShowWorldEffect();
        return m_sAnimator.Play(GetAnimationName(ani), crossfade ? CrossFade : 0f);
    }

    void HideWorldEffect()
    {
        if (m_sWorldEffect != null) m_sWorldEffect.Active = false;
    }

    void ShowWorldEffect()
    {
        if (m_sWorldEffect == null) m_sWorldEffect = CUtil.Instanciate(null, PathData.EFFECT_PREFAB_GOLFER_PATH + "BackWing_WORLD_EFFECT");
        if (m_sWorldEffect is not { } effect) return;
        (effect.Name, effect.Layer) = (Object.Name + "_WORLD_EFFECT", Object.Layer);
        (effect.Transform.Position, effect.Transform.Rotation) = (Transform.Position, Transform.Rotation);
        effect.Active = true;
    }

    /// <summary>Spreads the wings if they are folded.</summary>
    /// <returns>Whether they were folded.</returns>
    public bool Appear()
    {
        if (Object.Active) return false;
        Show(true);
        return PlayAnimation(PLAYERBACKWINGANIMATION.APPEAR, crossfade: true);
    }
}
