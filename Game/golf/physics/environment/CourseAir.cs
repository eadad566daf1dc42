using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The particles in the air around a golfer at address: petals, streaks of wind, sand, cut grass. They show the direction and strength of
/// the wind, and vary with each stance.
/// </summary>
sealed class CourseAir : Component
{
    const float WindDistance = 16f;
    const float DriftHeight = 3f;
    const float FeatherChance = 0.33f;
    const int BunkerSteps = 4;

    /// <summary>The directions in which to search for sand, in degrees from the aim.</summary>
    static readonly float[] BunkerAngles = [0f, -30f, 30f, -60f, 60f];

    /// <summary>Separate, so that these effects don't influence other random numbers.</summary>
    readonly RandomSource random = new(1);

    Transform drift = null!;
    Transform petals = null!;
    SceneObject feather = null!;
    Transform wind = null!;
    SceneObject bigWind = null!;
    SceneObject smallWind = null!;
    SceneObject greenWind = null!;
    SceneObject sandDust = null!;
    SceneObject grassDust = null!;

    /// <summary>On a green, the wind effect keeps its first position.</summary>
    bool isWindFixed;

    public SceneObject Wind => wind.Object;

    protected override void OnCreated()
    {
        drift = CreateEffect(PathData.EFFECT_PREFAB_WIND_PATH + "EFF_EnvirWindParticle_r001", Transform).Transform;
        petals = drift.Find("Rotation")!;
        feather = drift.Object.FindChild("EFF_FeatherMesh_01")!;
        wind = new SceneObject("EFF_EnvironmentWind").Transform;
        wind.SetParent(Transform);
        bigWind = CreateEffect(PathData.EFFECT_PREFAB_WIND_PATH + "EFF_EnvirWindBig_r001", wind);
        smallWind = CreateEffect(PathData.EFFECT_PREFAB_WIND_PATH + "EFF_EnvirWindSmall_r001", wind);
        greenWind = CreateEffect(PathData.EFFECT_PREFAB_WIND_PATH + "EFF_EnvirWindSmallGreen_r001", wind);
        sandDust = CreateEffect(PathData.EFFECT_PREFAB_DUST_PATH + "EFF_EnvirDustWind_r001", Transform);
        grassDust = CreateEffect(PathData.EFFECT_PREFAB_DUST_PATH + "EFF_EnvirDustWind_r002", Transform);
        Hide();
    }

    static SceneObject CreateEffect(string template, Transform parent) => Assets.Load<Template>(template)!.Create(parent);

    /// <summary>Turns everything into the wind.</summary>
    public void FaceWind(Vector3 direction, float speed)
    {
        Quaternion windRotation = Turn.Look(direction);
        (wind.Rotation, sandDust.Transform.Rotation, grassDust.Transform.Rotation) = (windRotation, windRotation, windRotation);
        wind.Object.Active = speed > 0f;
    }

    /// <summary>Restarts for a golfer's new stance.</summary>
    public void Restart(CPlayer golfer)
    {
        Hide();
        Vector3 ball = golfer.m_sBallSourcePosition;
        TERRAINGROUP ground = Terrain.GetTerrainGroup(ball);
        feather.Active = ShowRandomChild(petals) == 0 && random.Chance(FeatherChance);
        petals.LocalPosition = petals.LocalPosition with { Y = ground == TERRAINGROUP.TG_GREEN ? 0f : DriftHeight };

        bool isPutting = golfer.m_eBallTerrainType == eTERRAIN_TYPE.GREEN;
        (bigWind.Active, smallWind.Active, greenWind.Active) = (!isPutting, !isPutting, isPutting);
        ShowRandomChild((isPutting ? greenWind : bigWind).Transform.Find("Particle System_Common")!);

        float maxDistance = GameEngine.m_fBunkerEffectMaxDistTest;
        Vector3 forward = Target.AimPosition - ball;
        Vector3? sand = Terrain.FindNearbyGround(TERRAINGROUP.TG_BUNKER, ball, forward, BunkerAngles, maxDistance, BunkerSteps);
        if (sand is { } point) sandDust.Transform.Position = point;
        sandDust.Active = sand is not null;
        grassDust.Transform.Position = ball;
        grassDust.FindChild("Particle System_A")!.Active = ground == TERRAINGROUP.TG_GREEN;
        grassDust.FindChild("Particle System_B")!.Active =
            ground is TERRAINGROUP.TG_FAIRWAY or TERRAINGROUP.TG_SEMIROUGH or TERRAINGROUP.TG_HEAVYROUGH;
    }

    int ShowRandomChild(Transform choices)
    {
        int chosen = random.Range(0, choices.ChildCount);
        choices.Child(chosen).Object.Active = true;
        return chosen;
    }

    static void HideAll(Transform choices)
    {
        foreach (Transform choice in choices.Children) choice.Object.Active = false;
    }

    public void Hide()
    {
        HideAll(petals);
        HideAll(bigWind.Transform.Find("Particle System_Common")!);
        HideAll(greenWind.Transform.Find("Particle System_Common")!);
        HideAll(grassDust.Transform);
        feather.Active = bigWind.Active = smallWind.Active = greenWind.Active = sandDust.Active = isWindFixed = false;
    }

    /// <summary>Keeps the particles in front of the camera.</summary>
    public void Follow(Transform eye, Vector3 direction)
    {
        if (drift.Position != eye.Position)
        {
            drift.Position = eye.Position;
            drift.LookAt(eye.Position + eye.Forward with { Y = 0f });
        }
        petals.Rotation = Turn.Look(direction);
        petals.Object.Active = Terrain.GetWeatherType() != WEATHERTYPE.RAINY; // wet petals don't fly
        if (isWindFixed) return;
        wind.Position = eye.Position + eye.Forward * WindDistance;
        isWindFixed = greenWind.Active;
    }
}
