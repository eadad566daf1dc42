namespace Plumefrolic;

/// <summary>The helpers that every hole needs in its scene, and which go with it: eyes, aim, guides, effects.</summary>
static class RoundObjects
{
    public static void Make()
    {
        CameraManager.MakeMainCamera();
        CameraDirection.Make();
        Make<CEffectManager>();
        Make<CPuttingGridLine>();
        Make<CPuttingLine>();
        Make<FieldEventConferrerManager>();
        Make<SkillThings>();
        EffectDirector.Make();
        Make<CSimBall>();
        Make<CGreenPoints>();
        Make<CGuideLine>();
        Make<CBallTrail>();
        Make<CSwingTrail>();
        SwingTrailEffect.Make();
        Make<Target>();
    }

    static void Make<T>() where T : Component, new() => new SceneObject(typeof(T).Name).Add<T>();
}
