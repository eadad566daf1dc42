namespace Plumefrolic;

/// <summary>Changes one value of its object's material along a curve.</summary>
public sealed class FX_ShaderCurve : Component
{
    public FX_ShaderProperties ShaderFloatProperty = FX_ShaderProperties._Cutoff;
    public Curve FloatCurve = new(new Curve.Key(0f, 0f), new Curve.Key(1f, 1f));

    /// <summary>The duration of the curve in seconds, and a factor for its values.</summary>
    public float GraphTimeMultiplier = 1f;
    public float GraphIntensityMultiplier = 1f;

    public bool IsLoop;

    /// <summary>Changes every object with this material, until this one is hidden.</summary>
    public bool UseSharedMaterial;

    Material? mat;
    string shaderProperty = "";
    float startFloat;
    float startTime;
    bool canUpdate;

    protected override void OnCreated()
    {
        MeshRenderer? renderer = Object.Get<MeshRenderer>();
        mat = (UseSharedMaterial ? renderer?.Materials : renderer?.GetOwnMaterials())?.FirstOrDefault();
        shaderProperty = ShaderFloatProperty.ToString();
        startFloat = mat?.GetFloat(shaderProperty) ?? 0f;
    }

    protected override void OnEnabled()
    {
        (startTime, canUpdate) = (Clock.Time, true);
        Set(0f);
    }

    protected override void OnFrame()
    {
        if (!canUpdate) return;
        float elapsed = Clock.Time - startTime;
        Set(elapsed / GraphTimeMultiplier);
        if (elapsed < GraphTimeMultiplier) return;
        if (IsLoop) startTime = Clock.Time;
        else canUpdate = false;
    }

    protected override void OnDisabled()
    {
        if (UseSharedMaterial) mat?.SetFloat(shaderProperty, startFloat);
    }

    void Set(float fraction) => mat?.SetFloat(shaderProperty, FloatCurve.At(fraction) * GraphIntensityMultiplier);
}
