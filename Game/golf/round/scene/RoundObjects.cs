namespace Plumefrolic;

/// <summary>The objects that every hole needs in its scene and that are removed with it: cameras, aim, guides, effects.</summary>
static class RoundObjects
{
    public static void Make()
    {
        CameraManager.CreateMainCamera();
        CameraDirection.Create();
        Make<CEffectManager>();
        Make<CPuttingGridLine>();
        Make<CPuttingLine>();
        Make<FieldEventConferrerManager>();
        Make<SkillObjects>();
        EffectDirector.Create();
        Make<CSimBall>();
        Make<CGreenPoints>();
        Make<CGuideLine>();
        Make<CBallTrail>();
        Make<CSwingTrail>();
        SwingTrailEffect.Create();
        Make<Target>();
    }

    static void Make<T>() where T : Component, new() => new SceneObject(typeof(T).Name).Add<T>();
}
