namespace Plumefrolic;

/// <summary>Opens every menu and popup by the name of its template.</summary>
public sealed class UIWindowManager : SingletonMono<UIWindowManager>
{
    public void ShowMessagePopup(string message) => Log.Info(message);
}
