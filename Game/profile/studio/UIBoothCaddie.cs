namespace Plumefrolic;

/// <summary>A caddie that can be added to the picture.</summary>
public sealed class UIBoothCaddie : Component
{
    public Image m_Face;
    public SceneObject m_Chosen;

    eCADDIE_TYPE caddie;
    Action<eCADDIE_TYPE> onPicked;

    public void Show(eCADDIE_TYPE newCaddie, bool isChosen, Action<eCADDIE_TYPE> callback)
    {
        (caddie, onPicked, Object.Name) = (newCaddie, callback, $"With{newCaddie}");
        UIUtil.ChangeSprite("Icons/", $"caddie-{newCaddie}", m_Face);
        m_Chosen.Active = isChosen;
    }

    public void OnClickCaddie() => onPicked(caddie);
}
