namespace Plumefrolic;

/// <summary>Everything that is for sale. There is nothing yet.</summary>
public sealed class CCashShop : Singleton<CCashShop>
{
    /// <summary>Reckons anew, by the server's clock, when each thing is on sale.</summary>
    public void SetTimeSchadule() { }
}
