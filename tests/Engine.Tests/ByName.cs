using Xunit.Abstractions;

namespace Engine.Tests;

/// <summary>
/// Runs test classes in the order of their names. By default each run shuffles them, and a fault that one class leaves to the next shows
/// only now and then.
/// </summary>
public sealed class ByName : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections) =>
        collections.OrderBy(collection => collection.DisplayName, StringComparer.Ordinal);
}
