using System.Numerics;

namespace Q4.effect;

/// <summary>
/// Holds all effects of golfers, caddies and skills, and the makers that start them. Makers are inactive below their triggers. A trigger
/// fires a maker by moving it below the root of its kind; ending that kind moves it back.
/// </summary>
public sealed class EffectDirector : SingletonMono<EffectDirector>
{
    const string Effects = PathData.EFFECT_PREFAB_PATH + "EffectManager";

    /// <summary>
    /// Everything except the effects of skills, for the tutorial hole that is played before the game's content has arrived.
    /// </summary>
    const string TutorialEffects = Effects + "_BuiltInTutorial";

    readonly Transform[] m_dicMakerRoot = new Transform[(int)TYPE_ROOT_EFFECTMAKER.COUNT];
    readonly Dictionary<string, SceneObject> effects = [];

    /// <summary>Effects that have ended below another parent. The next frame moves them back.</summary>
    readonly List<EffectRecycleCollect> strays = [];

    readonly List<IEffectPart> parts = [];
    readonly List<EffectMaker> fired = [];
    readonly List<ParticleSystem> emitters = [];
    float m_fSpeed = 1f;

    internal SceneObject? Resource { get; private set; }

    /// <summary>Every scene with golfers needs one.</summary>
    public static void Make() => new SceneObject(nameof(EffectDirector)).Add<EffectDirector>();

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        for (int i = 0; i < m_dicMakerRoot.Length; i++)
        {
            m_dicMakerRoot[i] = new SceneObject($"{(TYPE_ROOT_EFFECTMAKER)i}").Transform;
            m_dicMakerRoot[i].SetParent(Transform, keepWorld: false);
        }
        if (ResourceLoader.LoadPrefab(Room.IsBuiltInTutorialMode ? TutorialEffects : Effects)?.Make(Transform) is not { } all) return;
        Resource = all.Child("RESOURCE");
        foreach (Transform group in Resource?.Transform.Children ?? [])
            foreach (Transform effect in group.Children)
            {
                effect.Object.Active = false;
                effect.Object.Add<Effect>().InitParentTransform();
                effects[effect.Object.Name] = effect.Object;
            }
        foreach (EffectMaker maker in all.GetAllInChildren<EffectMaker>(hidden: true))
            if (maker.Object.Get<EffectRecycleCollect>() is null) maker.Object.Add<EffectRecycleCollect>().InitParentTransform();
    }

    /// <summary>Finds an effect by name, wherever it is at the moment, even if another maker is using it.</summary>
    internal SceneObject? Find(string effect) => effects.GetValueOrDefault(effect) is { Destroyed: false } found ? found : null;

    /// <summary>Activates all makers on an object and below it.</summary>
    internal void Fire(SceneObject? makers, TYPE_ROOT_EFFECTMAKER kind, Vector3? position = null, Quaternion? rotation = null,
        float scale = 1f)
    {
        if (makers is null) return;
        FireBelow(makers, m_dicMakerRoot[(int)kind], position, rotation, scale);
    }

    internal void FireBelow(SceneObject makers, Transform root, Vector3? position = null, Quaternion? rotation = null, float scale = 1f)
    {
        makers.Get<EffectRecycleCollect>()?.CollectEffect(); // it may still be in use from the last time
        foreach (EffectMaker maker in MakersBelow(makers)) maker.SetTransform(position, rotation, scale);
        makers.Transform.SetParent(root, keepWorld: false);
    }

    /// <summary>Ends all effects of a kind immediately.</summary>
    public void ClearRootEffectMaker(TYPE_ROOT_EFFECTMAKER kind)
    {
        foreach (IEffectPart part in PartsBelow(m_dicMakerRoot[(int)kind].Object)) part.CollectEffect();
    }

    public void ClearRootEffectMaker()
    {
        for (TYPE_ROOT_EFFECTMAKER kind = 0; kind < TYPE_ROOT_EFFECTMAKER.COUNT; kind++) ClearRootEffectMaker(kind);
    }

    /// <summary>Fades out all effects of a kind.</summary>
    public void FadeOutRootEffectMaker(TYPE_ROOT_EFFECTMAKER kind)
    {
        foreach (IEffectPart part in PartsBelow(m_dicMakerRoot[(int)kind].Object)) part.FadeOutEffect();
    }

    /// <summary>Matches the speed of all effects to the playback speed of the shot.</summary>
    public void ChangeSpeed(float speed)
    {
        if (speed == m_fSpeed) return;
        m_fSpeed = speed;
        Object.GetAllInChildren(emitters, hidden: true);
        foreach (SceneObject effect in effects.Values)
            if (!effect.Destroyed) effect.GetAllInChildren(emitters, hidden: true); // it may be attached to the ball or the caddie
        CPlayerManager.CurPlayerInstance()?.Object.GetAllInChildren(emitters, hidden: true);
        foreach (ParticleSystem emitter in emitters) emitter.Speed = speed;
        emitters.Clear();
    }

    /// <summary>An empty object that marks a place for effects.</summary>
    internal Transform Mark(string name, Vector3 point, Quaternion rotation)
    {
        Transform? mark = Transform.Find(name);
        if (mark is null) (mark = new SceneObject(name).Transform).SetParent(Transform, keepWorld: false);
        (mark.Position, mark.Rotation) = (point, rotation);
        return mark;
    }

    internal List<IEffectPart> PartsBelow(SceneObject root)
    {
        parts.Clear();
        root.GetAllInChildren(parts, hidden: true);
        return parts;
    }

    /// <summary>All makers on an object and below it, including inactive ones. The next call reuses the list.</summary>
    internal List<EffectMaker> MakersBelow(SceneObject root)
    {
        fired.Clear();
        root.GetAllInChildren(fired, hidden: true);
        return fired;
    }

    internal void ReturnToPool(EffectRecycleCollect effect) => strays.Add(effect);

    protected override void OnFrame()
    {
        foreach (EffectRecycleCollect effect in strays)
            if (!effect.Destroyed && !effect.Object.ActiveInScene) effect.CollectEffect();
        strays.Clear();
    }
}
