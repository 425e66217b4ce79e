/*
 * Sends the mailbox requests, from listing and opening mails to receiving their attachments and
 * removing them.
 */
namespace apiCollections;

public sealed class EmailModifyApi : ServiceApi<EmailModifyApi>
{
    public Task<ServiceReply?> queryEmail() => Get("/email/queryEmail");

    public Task<ServiceReply?> queryEmailDetails(string id, bool readed) => Post("/email/queryEmailDetail", ("id", id), ("readed", readed));

    public Task<ServiceReply?> collectEmail(string id) => Post("/email/collectEmail", ("id", id));

    public Task<ServiceReply?> receiveEmail(string id) => Post("/email/receiveEmailAttachment", ("id", id));

    public Task<ServiceReply?> batchReceiveEmail() => Post("/email/batchReceiveEmailAttachment");

    /// <summary>
    /// Single and batch removal share this path, which takes a list.
    /// </summary>
    public Task<ServiceReply?> BatchRemoveEmail(List<string> emailIds) => Post("/email/removeEmail", ("emailIds", emailIds));

    /// <summary>
    /// Wraps the one id in a list, so "a" is sent as emailIds ["a"].
    /// </summary>
    public Task<ServiceReply?> RemoveEmail(string emailId) => BatchRemoveEmail([emailId]);
}
