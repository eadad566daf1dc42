namespace Plumefrolic;

/// <summary>A trophy beside a golfer. Its origin is the golfer's position.</summary>
public sealed class CPrideObject : Component
{
    const string ICON_PREFIX = "ICON_";
    const string EFF_PREFIX = "EFF_PRIDE/EFF_";

    (int, eCHAR_TYPE, bool) shown;

    public SceneObject? PrideModelObject { get; private set; }

    public static CPrideObject Generate() => new SceneObject("Pride") { Layer = Layers.Number("Player") }.Add<CPrideObject>();

    public bool Shows(int prideId, eCHAR_TYPE charType, bool mirror) => shown == (prideId, charType, mirror);

    /// <summary>Does nothing if there is no trophy with this id.</summary>
    /// <param name="mirror">Whether it stands on the caddie's side.</param>
    public void LoadObject(int prideId, eCHAR_TYPE charType, bool mirror)
    {
        if (Prides.GetPrideInfoTable(prideId) is not { iconName.Length: > 0 } info) return;
        string fileName = info.iconName[ICON_PREFIX.Length..];
        if (CUtil.Instanciate(Transform, PathData.CHARACTER_PRIDE_PATH + fileName) is not { } model) return;
        PrideModelObject?.Destroy();
        (PrideModelObject, shown) = (model, (prideId, charType, mirror));
        model.Name = nameof(PrideModelObject);
        PridePositionTable place = Prides.PridePositionMap.GetValueOrDefault(charType) ?? Prides.PridePositionMap[default];
        (model.Transform.LocalPosition, model.Transform.LocalScale) = (place.GetPosition(mirror), place.Scale);
        CUtil.Instanciate(model.Transform, PathData.EFFECT_PREFAB_PATH + EFF_PREFIX + fileName); // only some have one
    }
}
