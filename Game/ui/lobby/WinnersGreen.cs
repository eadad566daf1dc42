using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The last green of the home course in the evening, with the clubhouse, where seasons end. While it is shown, the menus' tee is hidden.
/// </summary>
sealed class WinnersGreen
{
    const string HoleScene = "C01H18";

    /// <summary>
    /// The position of the podium on the hole, and the angle in degrees between the z axis and the direction to the clubhouse.
    /// </summary>
    const float PodiumX = -138f, PodiumZ = 414f, Heading = 8f;

    readonly SceneObject? menuLandscape = Landscape.Current?.Object;
    readonly SceneObject landscape;

    public WinnersGreen()
    {
        menuLandscape?.Active = false;
        landscape = HoleScenes.ShowLandscape(HoleScene);
        Landscape.Current?.HasMirror = false; // the tents hide the harbour
        PodiumPlace = new SceneObject(nameof(WinnersGreen)).Transform;
        PodiumPlace.SetParent(landscape.Transform);
        PodiumPlace.Position = new Vector3(PodiumX, Landscape.Current?.Data?.Heights.At(PodiumX, PodiumZ) ?? 0f, PodiumZ);
        PodiumPlace.Rotation = Turn.FromEuler(0f, Heading, 0f);
        LightFaces();
    }

    /// <summary>The position of the winners, who stand with their backs to the clubhouse.</summary>
    public Transform PodiumPlace { get; }

    /// <summary>Lets the low sun shine on the winners' faces without dazzling the camera.</summary>
    void LightFaces()
    {
        const float SunAngle = 38f, Elevation = 27f;
        Sun sun = landscape.Add<Sun>();
        sun.Light = (Landscape.Current?.Data?.Light ?? Daylight.Evening) with
        {
            SunAzimuth = Heading + 180f - SunAngle,
            SunElevation = Elevation
        };
        sun.ToSkin = Daylight.GetDirection(Heading + 180f - SunAngle * 0.7f, Elevation);
        sun.ShadeOnThings = CTerrain.MinShadeStrength;
    }

    /// <summary>Removes the green, and shows the menus' tee again.</summary>
    public void Remove()
    {
        if (landscape != null) landscape.Destroy();
        if (menuLandscape != null) menuLandscape.Active = true;
    }
}
