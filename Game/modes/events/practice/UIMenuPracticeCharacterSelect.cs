namespace Plumefrolic;

/// <summary>A golfer who can practise.</summary>
public sealed class UIMenuPracticeCharacterSelect : Component
{
    public Image m_Face;
    public SceneObject m_Chosen;

    eCHAR_TYPE golfer;
    Action<eCHAR_TYPE>? pickedCallback;

    public void SetUI(eCHAR_TYPE type, bool isChosen, Action<eCHAR_TYPE> onPicked)
    {
        (golfer, pickedCallback, m_Chosen.Active, Object.Name) = (type, onPicked, isChosen, $"Practise{type}");
        UIUtil.ShowGolferIcon(type, m_Face);
    }

    public void OnClick() => pickedCallback?.Invoke(golfer);
}
