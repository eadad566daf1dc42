namespace Plumefrolic;

/// <summary>The objects that every hole needs in its scene and that are removed with it: cameras, aim, guides, effects.</summary>
static class RoundObjects
{
    public static void Create()
    {
        CameraManager.CreateMainCamera();
        CameraDirection.Create();
        Create<CEffectManager>();
        Create<CPuttingGridLine>();
        Create<CPuttingLine>();
        Create<FieldEventConferrerManager>();
        Create<SkillObjects>();
        EffectDirector.Create();
        Create<CSimBall>();
        Create<CGreenPoints>();
        Create<CGuideLine>();
        Create<CBallTrail>();
        Create<CSwingTrail>();
        SwingTrailEffect.Create();
        Create<Target>();
    }

    static void Create<T>() where T : Component, new() => new SceneObject(typeof(T).Name).Add<T>();
}
