using Xunit.Abstractions;

namespace Engine.Tests;

/// <summary>Classes run in the order of their names. By default each run shuffles them, and what one leaves to the next fails now and then only.</summary>
public sealed class ByName : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections) =>
        collections.OrderBy(collection => collection.DisplayName, StringComparer.Ordinal);
}
