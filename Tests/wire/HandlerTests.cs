/*
 * Reflects over the game's assembly to catch messages that would silently go nowhere. One test
 * compares the requests that the game constructs with the server's request table, the other
 * compares handler names in the game with the ids of the messages they take. Neither sends
 * anything; the server's features are created just to fill the table.
 */
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>Messages find their methods by name or type, so nothing else would notice a missing one.</summary>
public sealed class HandlerTests
{
    /// <summary>Two cheats ask for what the server refuses.</summary>
    static readonly string[] AlwaysRefused = [nameof(sGAME_REQ_REWARD_ACT), nameof(sGAME_REQ_GAME_UNPLAYABLE)];

    [Fact]
    public void The_server_handles_every_request_of_the_game()
    {
        string folder = Directory.CreateTempSubdirectory("plumefrolic-server-").FullName;
        // The inner blocks close the store before the folder with its database file is deleted.
        using (var store = new Store(Path.Combine(folder, "players.db"), TimeProvider.System))
        using (var players = new OnlinePlayers(TimeProvider.System))
        {
            object[] features = Features.Create(store, new Accounts(store, players), players, TimeProvider.System, static () => 0);
            using Chat chat = features.OfType<Chat>().Single();
            var requests = new RequestTable(features);
            // What remains here are requests that have an answer in the catalog, are constructed
            // by the game, and yet have no server method.
            Assert.Empty(MessageCatalog.AllRecords.Where(record => MessageCatalog.GetId(record) is var id
                && MessageCatalog.AnswerTo(id) is not null && !requests.HasMethod(id))
                .Select(static record => record.Name).Where(static name => !name.Contains("CHEAT"))
                .Intersect(FindCreatedTypes(typeof(CNetwork).Assembly)).Except(AlwaysRefused));
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The names of the types from other assemblies whose constructors the code calls.</summary>
    static HashSet<string> FindCreatedTypes(Assembly assembly)
    {
        using var file = new PEReader(File.OpenRead(assembly.Location));
        MetadataReader metadata = file.GetMetadataReader();
        return
        [
            .. metadata.MemberReferences.Select(metadata.GetMemberReference)
                .Where(member => member.Parent.Kind == HandleKind.TypeReference && metadata.StringComparer.Equals(member.Name, ".ctor"))
                .Select(member => metadata.GetString(metadata.GetTypeReference((TypeReferenceHandle)member.Parent).Name)),
        ];
    }

    [Fact]
    public void Handlers_are_named_after_their_messages()
    {
        const BindingFlags OwnMethods = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        // Underscores and case are ignored: the id GAME_ANS_SHOP_INFO demands OnGameAnsShopInfo.
        // The abstract check keeps general handlers, which have no id of their own, out of the
        // comparison.
        Assert.Empty(
            from type in typeof(CNetwork).Assembly.GetTypes()
            where type == typeof(CNetwork) || type.IsSubclassOf(typeof(SceneBase))
            from method in type.GetMethods(OwnMethods)
            where method.Name.StartsWith("On", StringComparison.Ordinal) && method.GetParameters() is [{ ParameterType.IsAbstract: false }]
            let record = method.GetParameters()[0].ParameterType
            where record.IsSubclassOf(typeof(AsyncSocketClass))
                && !method.Name.Equals($"On{MessageCatalog.GetId(record)}".Replace("_", ""), StringComparison.OrdinalIgnoreCase)
            select $"{type.Name}.{method.Name} takes {record.Name}");
    }
}
