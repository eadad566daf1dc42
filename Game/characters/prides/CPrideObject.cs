namespace Plumefrolic;

/// <summary>A trophy beside a golfer. Its origin is the golfer's position.</summary>
public sealed class CPrideObject : Component
{
    const string ICON_PREFIX = "ICON_";
    const string EFF_PREFIX = "EFF_PRIDE/EFF_";

    (int, eCHAR_TYPE, bool) shownState;

    public SceneObject? PrideModelObject { get; private set; }

    public static CPrideObject Generate() => new SceneObject("Pride") { Layer = Layers.Number("Player") }.Add<CPrideObject>();

    public bool IsShowing(int prideId, eCHAR_TYPE charType, bool isMirrored) => shownState == (prideId, charType, isMirrored);

    /// <summary>Does nothing if there is no trophy with this id.</summary>
    /// <param name="isMirrored">Whether it stands on the caddie's side.</param>
    public void LoadObject(int prideId, eCHAR_TYPE charType, bool isMirrored)
    {
        if (Prides.GetPrideInfoTable(prideId) is not { iconName.Length: > 0 } info) return;
        string fileName = info.iconName[ICON_PREFIX.Length..];
        if (CUtil.Instanciate(Transform, PathData.CHARACTER_PRIDE_PATH + fileName) is not { } model) return;
        PrideModelObject?.Destroy();
        (PrideModelObject, shownState) = (model, (prideId, charType, isMirrored));
        model.Name = nameof(PrideModelObject);
        PridePositionTable placement = Prides.PridePositionMap.GetValueOrDefault(charType) ?? Prides.PridePositionMap[default];
        (model.Transform.LocalPosition, model.Transform.LocalScale) = (placement.GetPosition(isMirrored), placement.Scale);
        CUtil.Instanciate(model.Transform, PathData.EFFECT_PREFAB_PATH + EFF_PREFIX + fileName); // only some have one
    }
}
