using System.Numerics;

namespace Plumefrolic;

/// <summary>A rotating 3D view of a club, filmed by its own camera far from everything else.</summary>
public sealed class GearFilm : Component
{
    const float Depth = -300f, DegreesASecond = 40f;

    public SceneObject m_Turntable;
    public SceneObject m_Club;

    public static GearFilm? Make(ItemData item)
    {
        if (CUtil.Instanciate(null, PathData.CHARACTER_COMMON_PATH + "GEAR_FILM")?.Get<GearFilm>() is not { } film) return null;
        film.Transform.Position = new Vector3(0f, Depth, 0f);
        HeldClub.Make(new ClubObject((eCLUB_GROUP)item.type, item.ResourceID, item.ColorID), film.m_Club.Transform,
            longer: 0f, useShadow: false)?.ShowEffects(shown: false, simpleview: false);
        CPlayerManager.SetLayerRecursively(film.Transform, Layers.Number("Pet"));
        return film;
    }

    protected override void OnFrame() =>
        m_Turntable.Transform.LocalRotation = Turn.FromEuler(0f, (float)Clock.RealTime * DegreesASecond % 360f, 0f);
}
