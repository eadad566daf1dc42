namespace Plumefrolic;

/// <summary>Leads to the card of one try.</summary>
public sealed class UI_SingleRoundInfoToggle : Component
{
    public Q4Text textContents;
    public SceneObject checkObject;

    Action<int> onTouched;
    int playIdx;

    /// <param name="index">The try, from 0.</param>
    public void SetUI(int index, Action<int> onTouched)
    {
        (playIdx, this.onTouched) = (index, onTouched);
        textContents.text = CTextData.GetTextFormat("SINGLEMODE_066", index + 1);
    }

    public void SetSelect(bool isOn) => checkObject.Active = isOn;

    public void OnTouch() => onTouched(playIdx);
}
