using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Sets off what special skills and the courses' own skills show along the ball's way. All of it lies in one template and is called by its
/// name there, which begins with its kind.
/// </summary>
public sealed class EffectTriggerImpact : SingletonMono<EffectTriggerImpact>
{
    const string TemplateName = PathData.PREFAB_REST_PATH + "SkillEffect Prefab";

    readonly Dictionary<string, SkillEffect> effects = [];

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        if (Assets.Load<Template>(TemplateName)?.Make(Transform) is not { } root) return;
        foreach (SkillEffect effect in root.GetAllBelow<SkillEffect>(hidden: true))
            effects[effect.Object.Name] = effect;
    }

    public void Play(string path, Vector3 position, Quaternion? rotation = null, float scale = 1f)
    {
        if (effects.TryGetValue(path, out SkillEffect? effect)) effect.Play(position, rotation ?? Quaternion.Identity, scale);
    }

    public void FadeOut()
    {
        foreach (SkillEffect effect in effects.Values) effect.FadeOut();
    }

    public void Clear()
    {
        foreach (SkillEffect effect in effects.Values) effect.Object.Active = false;
    }
}
