namespace Plumefrolic;

/// <summary>A cup on which a flag is raised.</summary>
public sealed class UICupInFlag : Component
{
    public SceneObject m_cupInFlagImage;

    public void Show(bool exists)
    {
        Object.Active = exists;
        m_cupInFlagImage.Active = false;
    }

    public void Raise()
    {
        m_cupInFlagImage.Active = true;
        SoundManager.Instance?.PlayGameSE("SE_Play_Result_flag02", 1f);
    }
}
