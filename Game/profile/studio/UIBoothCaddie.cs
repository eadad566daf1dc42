namespace Plumefrolic;

/// <summary>A caddie that can be added to the picture.</summary>
public sealed class UIBoothCaddie : Component
{
    public Image m_Face;
    public SceneObject m_Chosen;

    eCADDIE_TYPE caddie;
    Action<eCADDIE_TYPE> picked;

    public void Show(eCADDIE_TYPE shown, bool isChosen, Action<eCADDIE_TYPE> onPicked)
    {
        (caddie, picked, Object.Name) = (shown, onPicked, $"With{shown}");
        UIUtil.ChangeSprite("Icons/", $"caddie-{shown}", m_Face);
        m_Chosen.Active = isChosen;
    }

    public void OnClickCaddie() => picked(caddie);
}
