using System.Numerics;

namespace Plumefrolic;

/// <summary>A trophy beside a golfer of the lobby, with the effect that belongs to it.</summary>
public sealed class CPrideObject : Component
{
    public const string ICON_PREFIX = "ICON_";
    const string EFF_PREFIX = "EFF_PRIDE/EFF_";

    public int PrideId { get; set; }

    public SceneObject? PrideModelObject { get; set; }

    /// <param name="fileName">That of the trophy's icon, without its prefix.</param>
    public void LoadEffect(string fileName, Vector3 initPosition)
    {
        if (PrideModelObject is not { } model) return;
        SceneObject? effect = ResourceLoader.LoadPrefab(PathData.EFFECT_PREFAB_PATH + EFF_PREFIX + fileName)?.Make(model.Transform);
        if (effect is null) return;
        effect.Transform.Position = initPosition;
        effect.Transform.Rotation = Quaternion.Identity;
    }
}
