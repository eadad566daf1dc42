namespace Plumefrolic;

/// <content>The effects of a rolling ball: flying blades in longer grass, and dew in front of the cup.</content>
public sealed partial class CBall
{
    SceneObject? m_BallGrassRollEffect;
    SceneObject? m_BallGrassRollGreenEffect;

    SceneObject? CreateRollEffect(string name)
    {
        SceneObject? newObject = CUtil.Instanciate(Transform, PathData.EFFECT_PREFAB_PATH + name);
        if (newObject is not null) newObject.Active = false;
        return newObject;
    }

    public void EnableGrassRollEffect(bool enable) => ShowRollEffects(showsGrass: enable, showsGreen: false);

    public void EnableGrassRollGreenEffect(bool enable) => ShowRollEffects(showsGrass: false, showsGreen: enable);

    void ShowRollEffects(bool showsGrass, bool showsGreen)
    {
        if (m_BallGrassRollEffect is not null) m_BallGrassRollEffect.Active = showsGrass;
        if (m_BallGrassRollGreenEffect is not null) m_BallGrassRollGreenEffect.Active = showsGreen;
    }
}
