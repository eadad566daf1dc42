namespace Plumefrolic.Server;

/// <summary>Answers some of the web API's addresses.</summary>
interface IWebPages
{
    void Map(WebApplication app);
}
