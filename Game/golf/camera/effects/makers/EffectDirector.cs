using System.Numerics;

namespace Q4.effect;

/// <summary>
/// Holds all effects of golfers, caddies and skills, and the makers that start them. Makers are inactive below their triggers. A trigger
/// fires a maker by moving it below the root of its kind; ending that kind moves it back.
/// </summary>
public sealed class EffectDirector : SingletonMono<EffectDirector>
{
    const string EffectsPath = PathData.EFFECT_PREFAB_PATH + "EffectManager";

    /// <summary>
    /// Everything except the effects of skills, for the tutorial hole that is played before the game's content has arrived.
    /// </summary>
    const string TutorialEffectsPath = EffectsPath + "_BuiltInTutorial";

    readonly Transform[] m_dicMakerRoot = new Transform[(int)TYPE_ROOT_EFFECTMAKER.COUNT];
    readonly Dictionary<string, SceneObject> effects = [];

    /// <summary>Effects that have ended below another parent. The next frame moves them back.</summary>
    readonly List<EffectRecycleCollect> endedEffects = [];

    readonly List<IEffectPart> parts = [];
    readonly List<EffectMaker> makers = [];
    readonly List<ParticleSystem> emitters = [];
    float m_fSpeed = 1f;

    internal SceneObject? Resource { get; private set; }

    /// <summary>Every scene with golfers needs one.</summary>
    public static void Create() => new SceneObject(nameof(EffectDirector)).Add<EffectDirector>();

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        for (int i = 0; i < m_dicMakerRoot.Length; i++)
        {
            m_dicMakerRoot[i] = new SceneObject($"{(TYPE_ROOT_EFFECTMAKER)i}").Transform;
            m_dicMakerRoot[i].SetParent(Transform, keepWorld: false);
        }
        if (ResourceLoader.LoadPrefab(Room.IsBuiltInTutorialMode ? TutorialEffectsPath : EffectsPath)?.Create(Transform) is not { } root)
            return;
        Resource = root.FindChild("RESOURCE");
        foreach (Transform group in Resource?.Transform.Children ?? [])
            foreach (Transform effect in group.Children)
            {
                effect.Object.Active = false;
                effect.Object.Add<Effect>().InitParentTransform();
                effects[effect.Object.Name] = effect.Object;
            }
        foreach (EffectMaker maker in root.GetAllInChildren<EffectMaker>(includeHidden: true))
            if (maker.Object.Get<EffectRecycleCollect>() is null) maker.Object.Add<EffectRecycleCollect>().InitParentTransform();
    }

    /// <summary>Finds an effect by name, wherever it is at the moment, even if another maker is using it.</summary>
    internal SceneObject? Find(string effect) => effects.GetValueOrDefault(effect) is { Destroyed: false } found ? found : null;

    /// <summary>Activates all makers on an object and below it.</summary>
    internal void Fire(SceneObject? makerObject, TYPE_ROOT_EFFECTMAKER kind, Vector3? position = null, Quaternion? rotation = null,
        float scale = 1f)
    {
        if (makerObject is null) return;
        FireBelow(makerObject, m_dicMakerRoot[(int)kind], position, rotation, scale);
    }

    internal void FireBelow(SceneObject makerObject, Transform root, Vector3? position = null, Quaternion? rotation = null,
        float scale = 1f)
    {
        makerObject.Get<EffectRecycleCollect>()?.CollectEffect(); // it may still be in use from the last time
        foreach (EffectMaker maker in GetMakersBelow(makerObject)) maker.SetTransform(position, rotation, scale);
        makerObject.Transform.SetParent(root, keepWorld: false);
    }

    /// <summary>Ends all effects of a kind immediately.</summary>
    public void ClearRootEffectMaker(TYPE_ROOT_EFFECTMAKER kind)
    {
        foreach (IEffectPart part in GetPartsBelow(m_dicMakerRoot[(int)kind].Object)) part.CollectEffect();
    }

    public void ClearRootEffectMaker()
    {
        for (TYPE_ROOT_EFFECTMAKER kind = 0; kind < TYPE_ROOT_EFFECTMAKER.COUNT; kind++) ClearRootEffectMaker(kind);
    }

    /// <summary>Fades out all effects of a kind.</summary>
    public void FadeOutRootEffectMaker(TYPE_ROOT_EFFECTMAKER kind)
    {
        foreach (IEffectPart part in GetPartsBelow(m_dicMakerRoot[(int)kind].Object)) part.FadeOutEffect();
    }

    /// <summary>Matches the speed of all effects to the playback speed of the shot.</summary>
    public void ChangeSpeed(float speed)
    {
        if (speed == m_fSpeed) return;
        m_fSpeed = speed;
        Object.GetAllInChildren(emitters, includeHidden: true);
        foreach (SceneObject effect in effects.Values)
            if (!effect.Destroyed) effect.GetAllInChildren(emitters, includeHidden: true); // it may be attached to the ball or the caddie
        CPlayerManager.CurPlayerInstance()?.Object.GetAllInChildren(emitters, includeHidden: true);
        foreach (ParticleSystem emitter in emitters) emitter.Speed = speed;
        emitters.Clear();
    }

    /// <summary>Moves the marker with this name, an empty object to which effects can be attached, and creates it on first use.</summary>
    internal Transform PlaceMarker(string name, Vector3 point, Quaternion rotation)
    {
        Transform? marker = Transform.Find(name);
        if (marker is null) (marker = new SceneObject(name).Transform).SetParent(Transform, keepWorld: false);
        (marker.Position, marker.Rotation) = (point, rotation);
        return marker;
    }

    internal List<IEffectPart> GetPartsBelow(SceneObject root)
    {
        parts.Clear();
        root.GetAllInChildren(parts, includeHidden: true);
        return parts;
    }

    /// <summary>All makers on an object and below it, including inactive ones. The next call reuses the list.</summary>
    internal List<EffectMaker> GetMakersBelow(SceneObject root)
    {
        makers.Clear();
        root.GetAllInChildren(makers, includeHidden: true);
        return makers;
    }

    internal void ReturnToPool(EffectRecycleCollect effect) => endedEffects.Add(effect);

    protected override void OnFrame()
    {
        foreach (EffectRecycleCollect effect in endedEffects)
            if (!effect.Destroyed && !effect.Object.ActiveInScene) effect.CollectEffect();
        endedEffects.Clear();
    }
}
