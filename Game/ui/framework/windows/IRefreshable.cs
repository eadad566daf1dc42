namespace Plumefrolic;

/// <summary>A part of a window that is refreshed together with it.</summary>
public interface IRefreshable
{
    void Refresh();
}
