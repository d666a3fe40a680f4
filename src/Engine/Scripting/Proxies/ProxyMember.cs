namespace Engine;

public enum ProxyMemberKind { Readable, Changeable, Function }

/// <summary>A parameter of a function, with the name that errors use for it.</summary>
public readonly record struct ProxyParameter(string Name, Type Type, bool IsOptional);

/// <summary>A member that scripts can use, or one form of a function: for the authors' reference and for tests.</summary>
public sealed record ProxyMember(string Name, ProxyMemberKind Kind, bool IsStatic, Type Type, string Summary, params ProxyParameter[] Parameters);
