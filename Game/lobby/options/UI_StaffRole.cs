namespace Plumefrolic;

/// <summary>Names the works of others that the game is built on.</summary>
public sealed class UIPopupCredit : UIPopupBase
{
    public void OnClickClose() => OnClose();
}
