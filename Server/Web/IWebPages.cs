namespace Plumefrolic.Server;

/// <summary>Handles some of the web API's addresses.</summary>
interface IWebPages
{
    void Map(WebApplication app);
}
