/*
 * Loads the GEAR_FILM object, places it 300 units below the origin and puts the item's club into
 * it, while OnFrame keeps the turntable turning.
 */
using System.Numerics;

namespace Plumefrolic;

/// <summary>A rotating 3D view of a club, filmed by its own camera far from everything else.</summary>
public sealed class GearFilm : Component
{
    const float HeightInScene = -300f, DegreesPerSecond = 40f;

    public SceneObject m_Turntable;
    public SceneObject m_Club;

    public static GearFilm? Create(ItemData item)
    {
        if (CUtil.Instanciate(null, PathData.CHARACTER_COMMON_PATH + "GEAR_FILM")?.Get<GearFilm>() is not { } film) return null;
        film.Transform.Position = new Vector3(0f, HeightInScene, 0f);
        HeldClub.Create(new ClubObject((eCLUB_GROUP)item.type, item.ResourceID, item.ColorID), film.m_Club.Transform,
            extraLength: 0f, useShadow: false)?.ShowEffects(isVisible: false, simpleview: false);
        // Comes after the club is created, so that its parts get the layer too.
        CPlayerManager.SetLayerRecursively(film.Transform, Layers.Number("Pet"));
        return film;
    }

    /// <summary>
    /// At 40 degrees per second, a full turn takes 9 seconds.
    /// </summary>
    protected override void OnFrame() =>
        m_Turntable.Transform.LocalRotation = Turn.FromEuler(0f, (float)Clock.RealTime * DegreesPerSecond % 360f, 0f);
}
