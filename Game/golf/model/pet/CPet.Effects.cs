using System.Collections;

namespace Plumefrolic;

/// <content>The effects around a caddie: dust, petals, a dream.</content>
public sealed partial class CPet
{
    const string EffectFolder = PathData.EFFECT_PREFAB_PATH + "EFF_CaddySleep/";
    const string HandBone = "Bip001 L Hand";

    /// <summary>Seconds for which the petals continue after the caddie has stopped.</summary>
    const float TOUCHEFFECTTIME = 2.1f;

    /// <summary>An empty bone means the model itself.</summary>
    static readonly (string Name, string Bone, PETANIMATION[] Animations)[] Effects =
    [
        ("EFF_CaddyDust_01", "", [PETANIMATION.PA_SHOP_IDLE01]),
        ("EFF_CaddieLevelup_01", "", [PETANIMATION.PA_SHOP_IDLE04_LVUP]),
        ("EFF_Caddy_IDEL_B", HandBone, [PETANIMATION.PA_INGAME_IDLE04_TOUCH]),
        ("EFF_CaddySleep_R001", HeadBone, [PETANIMATION.PA_SHOP_IDLE03_SLEEP01, PETANIMATION.PA_INGAME_IDLE03_SLEEP01]),
        ("EFF_CaddySleepB_R002", HeadBone, [PETANIMATION.PA_SHOP_IDLE03_SLEEP02, PETANIMATION.PA_INGAME_IDLE03_SLEEP02]),
        ("EFF_CaddyIdel04_R001", HeadBone, [PETANIMATION.PA_SHOP_IDLE02]),
    ];

    readonly Dictionary<PETANIMATION, SceneObject> effects = [];
    Routine? petalsRoutine;

    /// <summary>
    /// Attaches the effects to the model, so that they are removed with it. Only the chick with sisters raises dust, because it trembles so
    /// hard.
    /// </summary>
    void LoadEffect(SceneObject model)
    {
        effects.Clear();
        foreach ((string name, string bone, PETANIMATION[] animations) in Effects)
        {
            if (animations[0] == PETANIMATION.PA_SHOP_IDLE01 && m_ePetType != CaddieWithSisters) continue;
            Transform? joint = bone == "" ? model.Transform : model.Transform.FindDescendant(bone);
            if (joint is null || CUtil.Instanciate(joint, EffectFolder + name) is not { } effect) continue;
            effect.Active = false;
            foreach (PETANIMATION ani in animations) effects[ani] = effect;
        }
    }

    void HideEffect(PETANIMATION ani)
    {
        if (ani != PETANIMATION.PA_INGAME_IDLE04_TOUCH && effects.TryGetValue(ani, out SceneObject? effect)) effect.Active = false;
    }

    /// <summary>Restarts the effect. A transparent caddie has none.</summary>
    void ShowEffect(PETANIMATION ani)
    {
        if (m_fPetTransparency != 1f || !effects.TryGetValue(ani, out SceneObject? effect)) return;
        effect.Active = false;
        effect.Active = true;
        if (ani != PETANIMATION.PA_INGAME_IDLE04_TOUCH || !Running) return;
        petalsRoutine?.Stop();
        petalsRoutine = StartRoutine(TouchEffectOff(effect));
    }

    static IEnumerator TouchEffectOff(SceneObject effect)
    {
        yield return Wait.Seconds(TOUCHEFFECTTIME);
        effect.Active = false;
    }
}
